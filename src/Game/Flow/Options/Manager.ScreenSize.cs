using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How finely the world is drawn. Slower machines take a smaller picture of the same shape; window and interface stay as they are.</summary>
public sealed partial class Manager
{
    const int DefaultLevel = 2;

    /// <summary>0 draws as finely as the screen is.</summary>
    public static void SetScreenSize(int _lv)
    {
        csKey.SetInt(csKey.PP_GRIPHICLV, _lv);
        int width = csKey.GetInt(csKey.PP_SCREEN_WIDTH), target = GetScreenSize_Width(_lv);
        Window.Detail = _lv == 0 || width <= target ? 1 : MathF.Max((float)target / width, LeastShare(_lv));
    }

    /// <summary>Or a large window would show a small picture blown up. Only the lowest level gives up sharpness for speed at any size.</summary>
    static float LeastShare(int level) => level switch
    {
        1 => 0.9f,
        3 => 0,
        _ => 0.8f
    };

    public static int GetScreenSize_Width(int _lv) => _lv switch
    {
        1 => 1680,
        3 => 800,
        _ => 1024
    };

    /// <summary>The size that the levels are measured against.</summary>
    internal static void ScreenSize_Note()
    {
        csKey.SetInt(csKey.PP_SCREEN_WIDTH, Screen.Width);
        csKey.SetInt(csKey.PP_SCREEN_HEIGHT, Screen.Height);
    }

    /// <summary>The level that the player chose, or the one to start with.</summary>
    internal static void ScreenSize_Apply() => SetScreenSize(csKey.HasKey(csKey.PP_GRIPHICLV) ? csKey.GetInt(csKey.PP_GRIPHICLV) : DefaultLevel);
}
