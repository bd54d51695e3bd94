using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The rectangle, around its object, of a box that strikes who touches it.</summary>
public abstract class StrikeBox : Component
{
    /// <summary>Which sides of the box lie along the rectangle's.</summary>
    public AXIS X = AXIS.X, Y = AXIS.Y;
    /// <summary>Half of the rectangle's width and height.</summary>
    [NotAuthored] public Vector2 AttackBoxSize;
    /// <summary>Seconds that it has been on.</summary>
    [NotAuthored] public float ShowTime;
    public float EndTime;

    public override void Shown() => MeasureBox();

    public void Active(bool _state)
    {
        Enabled = _state;
        if (_state) MeasureBox();
    }

    public void OnDeathCollBox(float _time)
    {
        ShowTime = 0;
        EndTime = _time;
        Active(true);
    }

    void MeasureBox()
    {
        if (Get<Box>() is { } box) AttackBoxSize = new Vector2(box.Size[(int)X], box.Size[(int)Y]) * 0.5f;
    }

    private protected bool Touches(Vector4 unit)
    {
        var place = new Vector2(Object.Position.X, Object.Position.Y);
        return Info.GetBoxColl(unit, new Vector4(place - AttackBoxSize, place.X + AttackBoxSize.X, place.Y + AttackBoxSize.Y));
    }

    /// <summary>From the last to the first, since whoever dies leaves the list.</summary>
    private protected void KillZombies()
    {
        var manager = Manager.Instance;
        for (int i = manager.GetZombieCount() - 1; i >= 0; i--)
            if (i < manager.GetZombieCount() && Touches(manager.GetZombieCollBoxSize(i))) manager.ZombieDamageKill(i);
    }
}
