namespace Nightward.Engine;

/// <summary>A picture that a camera draws into in place of the window. It keeps no depth.</summary>
public sealed class RenderTarget(int width, int height)
{
    Picture? picture;

    public int Width => width;
    public int Height => height;

    /// <summary>What it is filled with before each drawing.</summary>
    public Color Background { get; init; }

    internal Picture Picture => picture ??= new(width, height, false);

    /// <summary>Gives its memory back to the device.</summary>
    public void Release()
    {
        if (Window.IsOpen) picture?.Unload();
        picture = null;
    }
}
