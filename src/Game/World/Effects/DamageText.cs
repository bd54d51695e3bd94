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
    /// <summary>Hits that follow one another within this time are small, and each lets those before it fade: he is seen behind them.</summary>
    const float Quick = 0.3f, Small = 0.8f, Older = 0.4f;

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
        SetWeight(1, 1);
    }

    /// <summary>It goes a little way with the one who was hit.</summary>
    public void GoWith(float way) => Rise.PowerX = MathF.CopySign(Drift, way) * (Rise.Dir == EnumList.DIR.Left ? -1 : 1);

    /// <summary>Two hits read as two: the newer number rises above those that would cover it, and where that would take it too far from its owner, beside them.</summary>
    public void StandClear(List<DamageText> others)
    {
        const float Line = 13, Highest = 80;
        Outshine(others);
        float column = (Label_Damage[look].Text.Length + 1) * Size * Digit, aside = PastName();
        for (int side = 0; side < 3; side++)
            for (float lift = 0; lift < Highest; lift += Line)
            {
                go_Type[look].LocalPosition = new(aside + (side == 2 ? -column : side * column), lift, 0);
                if (!CoversAny(others)) return;
            }
    }

    /// <summary>How far aside it rises, so as not to go through the name over a boss: behind his head, where the blow sends it.</summary>
    float PastName()
    {
        if (!FindName(out var low, out var high)) return 0;
        float way = Rise.PlaceAfter(1).X;
        return low.Y > Rise.PowerY || high.Y < 0 || low.X > MathF.Max(way, 0) || high.X < MathF.Min(way, 0) ? 0 : way < 0 ? low.X : high.X;
    }

    /// <summary>A boss who comes under it with his name pushes it aside.</summary>
    public override void LateStep()
    {
        const float Speed = 600;
        if (!FindName(out var low, out var high)) return;
        Vector3 place = go_Type[look].LocalPosition, at = place + Rise.Object.LocalPosition;
        if (at.X <= low.X || at.X >= high.X || at.Y <= low.Y || at.Y >= high.Y) return;
        float free = high.X - at.X < at.X - low.X ? high.X - at.X : low.X - at.X, step = Speed * Clock.Delta;
        go_Type[look].LocalPosition = place with { X = place.X + Math.Clamp(free, -step, step) };
    }

    /// <summary>Where the number's middle would cover the name over a boss.</summary>
    bool FindName(out Vector3 low, out Vector3 high)
    {
        low = high = default;
        if (Manager.Instance.sc_BossName is not { } name || !name.Object.Active || name.Object.GetBelow<KeepClear>() is not { } sign) return false;
        (low, high) = sign.Corners(Object.Get<AttachUi>()!);
        Vector3 half = new Vector3(Label_Damage[look].Text.Length * Digit, 1, 0) * (Size / 2);
        (low, high) = ((low - Object.Position) / Object.Scale - half, (high - Object.Position) / Object.Scale + half);
        return true;
    }

    /// <summary>Of many numbers in one place the newest is read first.</summary>
    void Outshine(List<DamageText> others)
    {
        const float Near = 130;
        bool quick = false;
        foreach (var other in others)
        {
            if (other == this || !other.Object.On || other.Rise.MoveTime == 0 || (other.Object.LocalPosition - Object.LocalPosition).Length() > Near) continue;
            quick |= other.Rise.MoveTime < Quick;
            other.SetWeight(Small, other.Weight * Older);
        }
        if (quick && look < Looks / 2) SetWeight(Small, 1);
    }

    float Weight => go_Type[look].Get<Panel>()!.Alpha;

    void SetWeight(float size, float alpha)
    {
        go_Type[look].LocalScale = new(size);
        go_Type[look].Get<Panel>()!.Alpha = alpha;
    }

    float Size => Label_Damage[look].Size * go_Type[look].LocalScale.Y;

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
        float wide = (mine.Text.Length * Size + its.Text.Length * other.Size) * Digit / 2, high = (Size + other.Size) / 2;
        for (float after = 0; after <= MathF.Max(Faded - other.Rise.MoveTime, 0); after += Faded / 8)
        {
            Vector3 between = PlaceAfter(after) - other.PlaceAfter(after);
            if (MathF.Abs(between.X) < wide && MathF.Abs(between.Y) < high) return true;
        }
        return false;
    }

    Vector3 PlaceAfter(float seconds) => Object.LocalPosition + Rise.PlaceAfter(seconds) + go_Type[look].LocalPosition;
}
