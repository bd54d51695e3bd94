using System.Numerics;
using Nightward.Engine;
using SkiaSharp;

namespace Nightward.Play;

/// <summary>Figures in rows before a dark wall, each in a cell with its name below, page after page into one picture.</summary>
sealed class Gallery
{
    const float Ground = -0.34f, Room = 0.72f;

    readonly int columns, rows, cell;
    readonly int interfaceLayer = Layers.Number("UI");
    readonly List<(SKImage Picture, int Height)> pages = [];
    SceneObject? page;
    SceneObject? canvas;
    int filled;

    /// <summary>Cells are as wide as they are high, in pixels.</summary>
    public Gallery(int columns, int rows, int cell)
    {
        (this.columns, this.rows, this.cell) = (columns, rows, cell);
        Loop.Reset();
        Window.Open(columns * cell, rows * cell, "Nightward", devices: false);
        var eye = new SceneObject("eye") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (eye.Size, eye.Layers) = (rows / 2f, ~(1 << interfaceLayer));
        var air = new SceneObject("air").Add<Atmosphere>();
        (air.Vignette, air.Grain) = (0, 0);
        MakeWall();
        Lights.Gather += AddLamps;
    }

    /// <summary>A piece of wall for each two cells, since no more than a few lamps reach one thing, with a ledge to stand on.</summary>
    void MakeWall()
    {
        var build = new MeshBuilder(new("wall")) { Paint = new(0.3f, 0.33f, 0.44f) };
        build.Box(new(0, 0, 1.5f), new(2, 1, 0.1f));
        build.Box(new(0, Ground - 0.03f, 0), new(2, 0.06f, 3), 0.01f);
        build.Mesh.Close();
        for (int i = 0; i < rows * columns / 2; i++)
            new SceneObject("wall")
            {
                LocalPosition =
                new(i % (columns / 2) * 2 - columns / 2f + 1, (rows - 1) / 2f - i / (columns / 2), 0)
            }.Add<Model>().Data = build.Mesh;
    }

    /// <summary>Keeps the next cells free until a row begins.</summary>
    public void NewRow()
    {
        while (filled % columns > 0) filled++;
    }

    /// <summary>Something of this height, seen from the side, or turned to the viewer by so many degrees.</summary>
    public SceneObject Add(float height, float width, float turn = 0)
    {
        if (!page || filled == columns * rows) TurnPage();
        var at = new Vector3(filled % columns - (columns - 1) / 2f, (rows - 1) / 2f - filled / columns, 0);
        filled++;
        return new SceneObject("stand", page)
        {
            LocalPosition = at + new Vector3(0, Ground, 0),
            LocalRotation = Turn.Degrees(0, 90 + turn, 0),
            LocalScale = Vector3.One * MathF.Min(Room / height, 0.94f / width),
        };
    }

    /// <summary>Writes below the cell that was filled last, or below several up to it.</summary>
    public void Write(string text, int over = 1)
    {
        float unit = Interface.Height / rows;
        int last = filled - 1;
        var at = new Vector3((last % columns - (columns - 1) / 2f - (over - 1) / 2f) * unit, ((rows - 1) / 2f - last / columns - 0.43f) * unit, 0);
        var label = new SceneObject("name", canvas) { Layer = interfaceLayer, LocalPosition = at }.Add<Label>();
        (label.Text, label.Size, label.MaxWidth, label.Lines) = (text, 0.085f * unit, unit * over * 0.96f, 1);
    }

    void TurnPage()
    {
        TakePage();
        page = new SceneObject("page");
        var eye = new SceneObject("names", page) { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << interfaceLayer);
        canvas = new SceneObject("canvas", page) { Layer = interfaceLayer, LocalPosition = new(0, 1000, 1) };
        canvas.Add<Canvas>();
        filled = 0;
    }

    void AddLamps()
    {
        for (int row = 0; row < rows; row++)
            for (int lamp = 0; lamp * 2 < columns; lamp++)
                Lights.Add(new(lamp * 2 - columns / 2f + 1.2f, (rows - 1) / 2f - row + 0.5f, -0.5f), new(0.8f, 0.62f, 0.44f), 1.7f);
    }

    void TakePage()
    {
        if (!page) return;
        Loop.Frame(0);
        using var whole = Sheet.Take();
        int used = (filled + columns - 1) / columns * cell;
        pages.Add((whole.ToRasterImage(true), Math.Min(used, whole.Height)));
        page.Destroy();
        page = null;
    }

    public void Save(string file)
    {
        TakePage();
        Lights.Gather -= AddLamps;
        Window.Close();
        if (pages.Count == 0) throw new ArgumentException("there is nothing of this name to draw");
        using var surface = SKSurface.Create(new SKImageInfo(columns * cell, pages.Sum(p => p.Height)));
        int y = 0;
        foreach (var (picture, height) in pages)
        {
            surface.Canvas.DrawImage(picture, 0, y);
            y += height;
        }
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        data.SaveTo(to);
    }
}
