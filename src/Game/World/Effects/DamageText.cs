using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A damage number. It has a look for each kind of hit, and again one for each when the damage was doubled.</summary>
public sealed class DamageText : Component
{
    const int Looks = 4;
    /// <summary>Width of a digit by its height.</summary>
    const float Digit = 0.6f;
    const float Drift = 70;

    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];
    public XYmove Rise = null!;

    int look;

    public void Show(IconList.TYPE _type, string _damage, bool _X2)
    {
        look = _type switch
        {
            IconList.TYPE.Damage_Shadow => 1,
            IconList.TYPE.Damage_WeakPoint => 2,
            IconList.TYPE.Damage_WeakPoint_Shadow => 3,
            _ => 0
        };
        if (_X2) look += Looks;
        for (int i = 0; i < go_Type.Length; i++) go_Type[i].On = i == look;
        Label_Damage[look].Text = _damage;
    }

    /// <summary>It goes a little way with the one who was hit.</summary>
    public void GoWith(float way) => Rise.PowerX = MathF.CopySign(Drift, way) * (Rise.Dir == EnumList.DIR.Left ? -1 : 1);

    /// <summary>Two hits read as two: the newer number rises above those that would cover it, and where that would take it too far from its owner, beside them.</summary>
    public void StandClear(List<DamageText> others)
    {
        const float Line = 13, Highest = 80;
        float column = (Label_Damage[look].Text.Length + 1) * Label_Damage[look].Size * Digit;
        for (int side = 0; side < 3; side++)
            for (float lift = 0; lift < Highest; lift += Line)
            {
                go_Type[look].LocalPosition = new(side == 2 ? -column : side * column, lift, 0);
                if (!CoversAny(others)) return;
            }
    }

    bool CoversAny(List<DamageText> others)
    {
        foreach (var other in others)
            if (Covers(other)) return true;
        return false;
    }

    /// <summary>Now or before one of them has faded.</summary>
    bool Covers(DamageText other)
    {
        const float Faded = 0.55f;
        if (other == this || !other.Object.On) return false;
        Label mine = Label_Damage[look], its = other.Label_Damage[other.look];
        float wide = (mine.Text.Length * mine.Size + its.Text.Length * its.Size) * Digit / 2, high = (mine.Size + its.Size) / 2;
        for (float after = 0; after <= MathF.Max(Faded - other.Rise.MoveTime, 0); after += Faded / 8)
        {
            Vector3 between = PlaceAfter(after) - other.PlaceAfter(after);
            if (MathF.Abs(between.X) < wide && MathF.Abs(between.Y) < high) return true;
        }
        return false;
    }

    Vector3 PlaceAfter(float seconds) => Object.LocalPosition + Rise.PlaceAfter(seconds) + go_Type[look].LocalPosition;
}
