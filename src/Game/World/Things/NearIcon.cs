using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The icon over a thing of the stage. It is borrowed while the gunner is near; its number is -1 while none is shown.</summary>
static class NearIcon
{
    internal static void Show(IconList.TYPE type, Vector3 place, ref int number)
    {
        if (Manager.Instance.Icons is { } icons) number = icons.ShowIcon(type, EnumList.FOLLOWTYPE.Pos, place, number);
    }

    /// <summary>Also asked for while a scene is taken down.</summary>
    internal static void Hide(IconList.TYPE type, ref int number)
    {
        if (number >= 0 && Manager.Living is { Icons: { } icons }) icons.IconHide(type, number, false);
        number = -1;
    }

    internal static bool IsCameraWithin(float distance, float x) =>
        Manager.Instance.sc_Camera && MathF.Abs(Manager.Instance.GetCamaraPosX() - x) < distance;
}
