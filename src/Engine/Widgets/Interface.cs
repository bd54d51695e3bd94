namespace Nightward.Engine;

/// <summary>The space in which windows are laid out, origin in the middle:
/// 720 units high, and never less than 1200 wide, for which a narrow window shows everything smaller.</summary>
public static class Interface
{
    const float LeastWidth = 1200, MostWide = 2.4f;

    public static float Height => Math.Max(720, LeastWidth * Screen.Height / Screen.Width);

    /// <summary>On very wide screens the outermost sides stay free, so that corners keep in sight.</summary>
    public static float Width => Height * Math.Min((float)Screen.Width / Screen.Height, MostWide);
}
