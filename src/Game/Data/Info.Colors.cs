using Nightward.Engine;

namespace Nightward.Game;

public static partial class Info
{
    const float ColorStep = 0.00392156f;

    static readonly Color yellow = new(1, 0.922f, 0.016f);

    public static readonly Color GradeValue0 = yellow;
    [Agreed] public static readonly Color GradeValue1 = GetColor(210, 107, 107);
    [Agreed] public static readonly Color GradeValue2 = GetColor(204, 147, 147);
    public static readonly Color Color_Bag_Nor = GetColor(173, 173, 173);
    public static readonly Color Color_Bag_Magic = GetColor(0, 171, 255);
    public static readonly Color Color_Bag_Rare = GetColor(255, 206, 0);

    /// <summary>From components between 0 and 255.</summary>
    public static Color GetColor(float _r, float _g, float _b) => new(_r * ColorStep, _g * ColorStep, _b * ColorStep);

    public static Color GetItemColor(int _itemNum) => _itemNum switch
    {
        0 => new(1, 0, 0),
        1 => GetColor(243, 117, 58),
        2 => yellow,
        3 => new(0, 1, 0),
        4 => new(0, 0, 1),
        5 => GetColor(42, 54, 92),
        6 => GetColor(95, 0, 255),
        _ => GetColor(135, 135, 135)
    };
}
