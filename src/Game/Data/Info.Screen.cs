using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Parts of the window's size, as it is now.</summary>
[Agreed]
public static partial class Info
{
    public static int ScreenWidth_Half => Window.Width / 2;
    public static int ScreenHeight_Half => Window.Height / 2;
    public static int ScreenWidth_Quater => Window.Width / 4;
    public static int ScreenHeight_Quater => Window.Height / 4;
}
