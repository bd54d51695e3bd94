using Raylib_cs;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>The game's window. A headless game has none: `Screen` has a size all the same.</summary>
public static unsafe class Window
{
    const int FramesASecond = 60;
    const string FullScreenKey = "FullScreen";

    static readonly List<Camera> cameras = [];
    static Finish? fitted;
    static float detail = 1;
    static bool hasDevices, closing, away, hidesMouse;

    public static int Width => Screen.Width;
    public static int Height => Screen.Height;
    public static bool IsOpen { get; private set; }

    /// <summary>All that the scene may come to show is made ready, which takes its first pictures.</summary>
    public static bool IsRehearsed => Rehearsal.IsOver;

    /// <summary>The player asked to close it.</summary>
    public static bool CloseAsked => IsOpen && (closing || Raylib.WindowShouldClose());

    /// <summary>Size of the world's picture against the window's, 0.25 to 2. The interface stays as sharp as the window is.</summary>
    public static float Detail
    {
        get => detail;
        set => detail = Math.Clamp(value, 0.25f, 2);
    }

    /// <summary>Samples for each pixel at the edges of things: 1, 2, 4 or 8. Edges that are left hard are smoothed afterwards.</summary>
    public static int Samples { get; set; }

    /// <summary>Draws the widgets when the world is done: the window is in use, in its own pixels. What stands solid among them is drawn by `Solids`.</summary>
    internal static Action? DrawInterface { get; set; }

    public static bool FullScreen
    {
        get => IsOpen && Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (IsOpen && value != FullScreen) Raylib.ToggleBorderlessWindowed();
        }
    }

    /// <summary>The pointer isn't seen over the window.</summary>
    public static bool HidesMouse
    {
        get => hidesMouse;
        set
        {
            if (value == hidesMouse) return;
            hidesMouse = value;
            if (!IsOpen) return;
            if (value) Raylib.HideCursor();
            else Raylib.ShowCursor();
        }
    }

    /// <summary>Without the player's devices only scripts play, and the window keeps its size.
    /// One that `fits` goes by the size of the screen, and is full if the player left it so.</summary>
    public static void Open(int width, int height, string title, bool devices = true, bool fits = false)
    {
        DeviceLog.Begin();
        if (OperatingSystem.IsLinux()) LinuxMemory.Hold();
        // frames go on while it is minimised, or the game would never hear of the pause
        var flags = ConfigFlags.AlwaysRunWindow | (devices ? ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint : 0);
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        Raylib.SetConfigFlags(flags);
        using (OperatingSystem.IsLinux() ? new LinuxDisplay() : null) Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new IOException("no window can be opened here");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        Extensions.Load();
        if (Samples == 0) Samples = Extensions.IsSoftware ? 1 : 4;
        IsOpen = true;
        (hasDevices, closing, away) = (devices, false, false);
        if (fits)
        {
            FitScreen(width, height);
            FullScreen = Preferences.GetInt(FullScreenKey) != 0;
        }
        if (devices)
        {
            QuickClicks.Begin();
            Pads.Begin();
            Raylib.SetTargetFPS(FramesASecond);
        }
        ReadSize();
        Painter.Begin();
        Rehearsal.Begin();
        Loop.Draw = Draw;
        Loop.ReadDevices = Read;
        Input.Clipboard = Raylib.GetClipboardText_;
    }

    /// <summary>Four fifths of the screen or the size that was asked for, if that is more, but never more than there is.</summary>
    static void FitScreen(int width, int height)
    {
        int screen = Raylib.GetCurrentMonitor();
        int mostWide = Raylib.GetMonitorWidth(screen), mostHigh = Raylib.GetMonitorHeight(screen);
        float scale = Math.Max(0.8f * Math.Min((float)mostWide / width, (float)mostHigh / height), 1);
        (width, height) = (Math.Min((int)(width * scale), mostWide), Math.Min((int)(height * scale), mostHigh));
        var corner = Raylib.GetMonitorPosition(screen);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X + (mostWide - width) / 2, (int)corner.Y + (mostHigh - height) / 2);
    }

    /// <summary>A picture of content/icons for the title bar and the task bar. On macOS windows have none.</summary>
    public static void SetIcon(string picture)
    {
        const int size = 128;
        if (OperatingSystem.IsMacOS() || Artworks.Find(picture) is not { } artwork) return;
        using var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        artwork.Draw(canvas, size, size);
        Raylib.SetWindowIcon(new Image
        {
            Data = (void*)bitmap.GetPixels(), Width = size,
            Height = size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8
        });
    }

    /// <summary>A game without a window, whose screen has a size all the same.</summary>
    public static void Pretend(int width, int height) => Screen.Resize(width, height);

    static void Read()
    {
        ReadSize();
        if (!hasDevices) return;
        Screen.Minimised = Raylib.IsWindowMinimized();
        if (away != (Screen.Minimised || !Raylib.IsWindowFocused())) ComeOrGo();
        if (!away) ScreenSaver.PutOff();
        Devices.Read();
        // a pad that runs out of power in a fight leaves the player no other way to stop
        Screen.Pause(Pads.Read(away) || away);
        // not yet a key that went down: the last turn of a long frame has forgotten those of the first
        if (Input.Feed.Waiting.Contains(new(InputEvent.Kind.KeyDown, (int)Key.F11))) FullScreen = !FullScreen;
        Preferences.SetInt(FullScreenKey, FullScreen ? 1 : 0);
    }

    static void ComeOrGo()
    {
        away = !away;
        if (away)
        {
            Devices.Release();
            Pads.Release();
        }
        else Devices.Return();
        if (!FullScreen) return;
        // or nothing else could be seen
        if (away) Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        else Raylib.SetWindowState(ConfigFlags.TopmostWindow);
    }

    static void ReadSize()
    {
        // a minimised window has no size
        if (Raylib.GetRenderWidth() > 0 && Raylib.GetRenderHeight() > 0) Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    static void Draw()
    {
        Paint();
        Raylib.EndDrawing();
    }

    /// <summary>Draws the scene as it stands and stores the window's picture.</summary>
    public static void Shot(string path)
    {
        if (!IsOpen) throw new InvalidOperationException("there is no window to take a picture of");
        Paint();
        Rlgl.DrawRenderBatchActive();
        byte* pixels = Rlgl.ReadScreenPixels(Width, Height);
        var image = new Image { Data = pixels, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        bool saved = Raylib.ExportImage(image, Path.GetFullPath(path));
        Raylib.UnloadImage(image);
        if (!saved) throw new IOException($"the picture could not be written to {path}");
    }

    public static void Close()
    {
        if (!IsOpen) return;
        Loop.Draw = null;
        Loop.ReadDevices = null;
        Input.Clipboard = null;
        Painter.End();
        Rehearsal.End();
        fitted?.Unload();
        fitted = null;
        Uploads.Forget();
        Surfaces.Forget();
        LooseQuads.Forget();
        Solids.Forget();
        Marks.Forget();
        Shader.Forget();
        Noise.Forget();
        Atlas.Forget();
        // the drawing library would take the next window for full
        FullScreen = false;
        IsOpen = false;
        QuickClicks.End();
        Pads.End();
        Raylib.CloseWindow();
    }

    static void Paint()
    {
        Raylib.BeginDrawing();
        var finish = FitFinish();
        Rehearsal.Advance(finish);
        Camera.InOrder(cameras);
        if (cameras.Count > 0) PaintWorld(finish);
        else if (LastPicture.Stays)
        {
            finish.DrawAgain(LastPicture.Blurred);
            RestoreState();
        }
        else Raylib.ClearBackground(Raylib_cs.Color.Black);
        if (hasDevices)
        {
            // at few frames a second a quick click comes and goes between two of them
            Raylib.PollInputEvents();
            Devices.Read();
            // the next poll forgets it
            closing |= Raylib.WindowShouldClose();
        }
        DrawInterface?.Invoke();
    }

    static Finish FitFinish()
    {
        int width = Math.Max((int)(Width * detail), 1), height = Math.Max((int)(Height * detail), 1);
        if (fitted is not null && fitted.Width == width && fitted.Height == height && fitted.Samples == Samples) return fitted;
        var old = LastPicture.Stays ? fitted : null;
        if (old is null) fitted?.Unload();
        fitted = new Finish(width, height, Samples);
        if (old is null) return fitted;
        fitted.Take(old);
        old.Unload();
        return fitted;
    }

    static void PaintWorld(Finish finish)
    {
        finish.World.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.SetCullFace(0);   // seen from a left-handed world, what the device takes for the front is the back
        float aspect = (float)Width / Height;
        int layers = 0;
        foreach (var camera in cameras) layers |= camera.Layers;
        Painter.Light(layers);
        foreach (var camera in cameras)
        {
            if (camera.Target is { } target)
            {
                target.Picture.Use();
                Raylib_cs.Color ground = new(target.Background.R, target.Background.G, target.Background.B, target.Background.A);
                Rlgl.ClearColor(ground.R, ground.G, ground.B, ground.A);
                Rlgl.ClearScreenBuffers();
                Painter.Draw(camera, (float)target.Width / target.Height);
                finish.World.Use();
                continue;
            }
            Painter.Draw(camera, aspect);
            if (camera.Filter is { } filter) finish.Filter(filter, camera.Passes);
        }
        Rlgl.SetCullFace(1);
        finish.Draw(Blur.Now);
        RestoreState();
    }

    /// <summary>As the drawing library expects to find it.</summary>
    internal static void RestoreState()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
