using Nightward.Engine;

namespace Nightward.Game;

/// The picture's size. Slower machines take a smaller one of the same shape.
public sealed partial class Manager
{
    const int DefaultLevel = 2;

    /// 0 is the device's own size, which the first scene has noted.
    public static void SetScreenSize(int _lv)
    {
        int width = csKey.GetInt(csKey.PP_SCREEN_WIDTH), height = csKey.GetInt(csKey.PP_SCREEN_HEIGHT);
        csKey.SetInt(csKey.PP_GRIPHICLV, _lv);
        if (width <= 0 || height <= 0) return;
        int target = GetScreenSize_Width(_lv);
        if (_lv == 0) Window.SetResolution(width, height);
        else if (width > target) Window.SetResolution(target, (int)((float)height / width * target));
    }

    public static int GetScreenSize_Width(int _lv) => _lv switch
    {
        1 => 1680,
        3 => 800,
        _ => 1024
    };

    /// The level that the player chose, or the one to start with.
    internal static int ScreenLevel => csKey.HasKey(csKey.PP_GRIPHICLV) ? csKey.GetInt(csKey.PP_GRIPHICLV) : DefaultLevel;
}
