namespace Nightward.Engine;

/// The space in which windows are laid out: always 720 units high, as wide as the window's shape allows, origin in the middle.
public static class Interface
{
    public const float Height = 720;
    const float Narrowest = 4 / 3f, Widest = 2.4f;

    public static float Width => Height * Math.Clamp((float)Screen.Width / Screen.Height, Narrowest, Widest);
}
