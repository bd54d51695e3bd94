using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A reward icon that flies to its counter each time its carrier is shown, and pays when the carrier is hidden again, however early.</summary>
public sealed partial class MoveMoney : Component
{
    public enum TYPE { Money, Cash, Bullet, StoneRed, None }

    public TYPE Type;
    /// <summary>Bounds of the draw that `Speed` multiplies to the seconds of a flight.</summary>
    public Vector2 MoveSpeedRange = Vector2.One;
    public float Speed = 1.5f;
    /// <summary>It is out of nothing by this part of its way, and so never lies on whom it comes from.</summary>
    public float Grown;
    /// <summary>The depth at which it ends, over its counter. On its way it covers no word that somebody says.</summary>
    public int Lands;
    /// <summary>One over the seconds of the flight.</summary>
    [NotAuthored] public float MoveSpeed = 1, CurrentSpeed = 1;
    [NotAuthored] public SceneObject? Tm_End;
    /// <summary>Copied to where the icon arrives; without it the kind's own effect shows.</summary>
    public SceneObject? go_Fx;
    [NotAuthored] public Delegate_Void? Event_Death;
    public Sound.SOUNDMENU DeathSound = Sound.SOUNDMENU.None;

    [NotAuthored] public bool bDown, bUp;
    [NotAuthored] public float DownTime, UpTime, DownSpeedAdd;
    public float DownSpeed = 1;
    public Vector2 DownPower, UpPower;
    [NotAuthored] public Vector3 Down_StartDir, Down_EndPos, Down_EndDir, Up_StartDir, Up_EndPos, Up_EndDir;

    /// <summary>Shown since it was armed, and not paid yet.</summary>
    bool owes;

    public SceneObject Tm => Object;

    /// <summary>The carrier.</summary>
    public SceneObject? tm_Parent => Object.Parent;

    /// <summary>Arms the icon. It stays hidden until its carrier is shown.</summary>
    public void SetMove(float _speed, SceneObject? _goHide, SceneObject _tmEnd, Delegate_Void _deathEvent)
    {
        Object.On = true;
        Event_Death = _deathEvent;
        Speed = _speed;
        DrawSpeed();
        Tm_End = _tmEnd;
        Tm.LocalPosition = Vector3.Zero;
        owes = false;
        Hide();
    }

    public void SetMove(SceneObject? _goHide, SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(1, _goHide, _tmEnd, _deathEvent);
    public void SetMove(SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(1, null, _tmEnd, _deathEvent);
    public void SetMove(float _speed, SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(_speed, null, _tmEnd, _deathEvent);

    void DrawSpeed() => MoveSpeed = CurrentSpeed = 1 / MathF.Max(Rng.Float(MoveSpeedRange.X, MoveSpeedRange.Y) * Speed, 0.01f);

    public void SetMoveStarDeathEvent(Delegate_Void _deathEvent)
    {
        if (Event_Death != null) Event_Death = _deathEvent;
    }

    public override void Shown()
    {
        owes = true;
        Tm.TurnBy(0, 0, Rng.Int(0, 360));
        if (Tm_End) OnUp();
    }

    public void OnUp()
    {
        bDown = false;
        bUp = true;
        UpTime = 0;
        Up_StartDir = new(Rng.Float(-UpPower.X, UpPower.X), Rng.Float(-UpPower.X, UpPower.X), 0);
        Up_EndPos = Tm_End ? Tm_End.Position : Tm.Position;
        Up_EndDir = Vector3.Zero;
        Grow();
        Land();
    }

    void Land()
    {
        const float Near = 0.75f;
        if (Lands != 0 && Object.Get<Sprite>() is { } picture) picture.Depth = UpTime < Near ? 0 : Lands;
    }

    void Grow()
    {
        if (Grown > 0) Tm.LocalScale = Vector3.One * Math.Clamp(2 * UpTime / Grown - 1, 0, 1);
    }

    /// <summary>Drops a little before it flies.</summary>
    [Agreed]
    public void OnDown()
    {
        bUp = false;
        bDown = true;
        DownTime = 0;
        DownSpeedAdd = Rng.Float(0, DownSpeed) * 0.5f;
        float height = Rng.Float(0, DownPower.Y) * 0.5f + DownPower.Y, side = Rng.Float(-DownPower.X, DownPower.X);
        Down_StartDir = new(side, height, 0);
        Down_EndPos = new(side, -height, 0);
        Down_EndDir = new(0, DownPower.Y, 0);
    }

    public override void Step()
    {
        if (!tm_Parent) return;
        Vector3 from = tm_Parent.Position;
        if (bDown)
        {
            DownTime += Clock.Delta * (DownSpeed - DownSpeedAdd);
            Tm.Position = Info.GetBezier_Dir_Vec3(from, Down_StartDir, from + Down_EndPos, Down_EndDir, DownTime);
            if (DownTime > 1) OnUp();
        }
        else if (bUp && Tm_End)
        {
            UpTime += Clock.Delta * MoveSpeed;
            Grow();
            Land();
            Tm.Position = Info.GetBezier_Dir_Vec3(from, Up_StartDir, Tm_End.Position, Up_EndDir, UpTime);
            if (UpTime > 1) Hide();
        }
    }

    public void Hide()
    {
        if (tm_Parent) tm_Parent.On = false;
    }

    /// <summary>When all icons are hidden at once, the carrier's own flag goes too: it would fly and pay again with them.</summary>
    public override void Hidden()
    {
        if (!owes) return;
        owes = bUp = bDown = false;
        Hide();
        UpTime = 0;
        DrawSpeed();
        ShowFx();
        Tm.LocalPosition = Vector3.Zero;
        Event_Death?.Invoke();
        if (Manager.Living is { bGamePlay: true }) Sound.Instance.Play(DeathSound);
    }

    public void ShowFx()
    {
        if (go_Fx)
        {
            go_Fx.Copy(Tm.Position).On = true;
            return;
        }
        if (Manager.Living is not { bGamePlay: true }) return;
        string? effect = Type switch { TYPE.Money => "fx_money_Hit02", TYPE.Cash => "fx_Cash_Hit01", TYPE.StoneRed => "fx_StoneRed_Hit01", _ => null };
        if (effect == null) return;
        Sound.Instance.Play(Sound.SOUNDMENU.MoneyDeath);
        PoolManager.Instance.Show_ObjectPool(effect, Tm.Position);
    }

    /// <summary>Counts down from the speed of the flight.</summary>
    [Agreed]
    public float GetMoveSpeed()
    {
        if (CurrentSpeed < 0) return 0;
        return CurrentSpeed -= Clock.Delta;
    }

    [Agreed]
    public Vector3 GetDirNormal()
    {
        Vector3 way = Tm_End ? Tm_End.Position - Tm.Position : Vector3.Zero;
        return way == Vector3.Zero ? way : Vector3.Normalize(way) * 0.03f;
    }
}
