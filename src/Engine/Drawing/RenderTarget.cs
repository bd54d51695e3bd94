namespace Nightward.Engine;

/// A picture that a camera draws into in place of the window. It keeps no depth.
public sealed class RenderTarget(int width, int height)
{
    Picture? picture;

    public int Width => width;
    public int Height => height;

    /// What it is filled with before each drawing.
    public Color Background { get; init; }

    internal Picture Picture => picture ??= new(width, height, false);

    /// Gives its memory back to the device.
    public void Release()
    {
        if (Window.IsOpen) picture?.Unload();
        picture = null;
    }
}
