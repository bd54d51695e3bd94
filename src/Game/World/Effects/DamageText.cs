using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A damage number. It has a look for each kind of hit, and again one for each when the damage was doubled.</summary>
public sealed class DamageText : Component
{
    const int Looks = 4;
    /// <summary>Width of a digit by its height.</summary>
    const float Digit = 0.6f;
    /// <summary>Below the strip of displays.</summary>
    const float Top = 250;
    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];
    public XYmove Rise = null!;

    int look;
    /// <summary>The head of who was hit: it has one number, the newest.</summary>
    SceneObject? owner;
    /// <summary>Real seconds until it is seen.</summary>
    float late;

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
        go_Type[look].LocalPosition = Vector3.Zero;
        owner = null;
        Get<AttachUi>()!.Pos_Offset = default;
        SetLook(1, 1);
    }

    /// <summary>It goes with the one who was hit, over his health bar or, so that a giant's face is free, before that.</summary>
    internal void BelongTo(in DamageOf hit)
    {
        const float OverBar = 20, Slight = 0.7f, Least = 1.15f, Most = 1.7f, Gain = 2.5f;
        owner = hit.Head!;
        var follow = Get<AttachUi>()!;
        follow.SetTarget(owner, hit.Height);
        follow.Pos_Offset.X = owner.Position.X < Manager.Instance.GetPlayerPosX() ? hit.HalfHead : -hit.HalfHead;
        follow.TargetPosUpdate();
        follow.isFollow();
        go_Type[look].LocalPosition = new(0, MathF.Min(OverBar, Top - Object.LocalPosition.Y), 0);
        SetLook(hit.IsSlight ? Slight : hit.HalfHead > 0 ? MathF.Min(Least + Gain * MathF.Sqrt(hit.Lost), Most) : 1, hit.Late > 0 ? 0 : 1);
        late = hit.Late;
    }

    /// <summary>His last number goes, and those above the new one make way.</summary>
    internal void StandClear(List<DamageText> others)
    {
        foreach (var other in others)
            if (other != this && owner && other.owner == owner) other.Object.On = false;
        Push(others);
    }

    /// <summary>Of two that touch the upper one makes way upwards, and pushes only what is above it: so that ends.</summary>
    void Push(List<DamageText> others)
    {
        const float Gap = 2;
        foreach (var other in others)
        {
            if (other == this || !other.Object.On) continue;
            Vector3 between = other.Place - Place;
            float high = (Size + other.Size) / 2 + Gap;
            if (MathF.Abs(between.X) >= (Width + other.Width) / 2 || between.Y < 0 || between.Y >= high) continue;
            other.go_Type[other.look].LocalPosition += new Vector3(0, high - between.Y, 0);
            other.Push(others);
        }
    }

    public override void LateStep()
    {
        const float Stays = 0.45f, Time = 0.08f;
        if (late > 0 && (late -= Clock.RealDelta) <= 0) SetLook(go_Type[look].LocalScale.Y, 1);
        StandInPicture();
        Push(Manager.Instance.sc_IconList!.DamageLabel_List);
        if (Rise.MoveTime > Stays) SetLook(MathF.Max(go_Type[look].LocalScale.Y - Clock.Delta / Time, 0.01f), 1);
    }

    /// <summary>None is cut off by the edge.</summary>
    void StandInPicture()
    {
        float x = Object.LocalPosition.X, half = Width / 2, edge = Interface.Width / 2;
        var place = go_Type[look].LocalPosition;
        go_Type[look].LocalPosition = place with { X = MathF.Abs(x) < edge + half ? Math.Clamp(x, half - edge, edge - half) - x : 0 };
    }

    void SetLook(float size, float alpha)
    {
        go_Type[look].LocalScale = new(size);
        go_Type[look].Get<Panel>()!.Alpha = alpha;
    }

    Vector3 Place => Object.LocalPosition + Rise.Object.LocalPosition + go_Type[look].LocalPosition;

    float Size => Label_Damage[look].Size * go_Type[look].LocalScale.Y;

    float Width => (Label_Damage[look].Text.Length + 1) * Size * Digit;
}
