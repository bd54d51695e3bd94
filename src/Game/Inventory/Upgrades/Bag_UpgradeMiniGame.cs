using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The timing bar: a pointer sweeps to and fro until the player stops it, and the innermost zone that holds it counts.
/// With each step done it is faster and the centre smaller.</summary>
public sealed class Bag_UpgradeMiniGame : Component
{
    internal const int Missed = 3;
    const float OuterHalf = 150, InnerHalf = 80;
    const int Reach = 160;

    public SceneObject tm_Pointer = null!, tm_Start = null!, tm_End = null!;
    /// <summary>The centre zone, then the inner and the outer one.</summary>
    public SceneObject[] tm_Area = null!;
    public Sprite img_Center = null!;
    public SceneObject go_fx_Hit = null!;
    public ui_Shake sc_Shake_Bar = null!;

    [NotAuthored] public int ItemGrade, ItemLv, ItemUpCount;
    /// <summary>The pointer runs, and the next touch is judged.</summary>
    [NotAuthored] public bool bMiniGameTiming;
    /// <summary>Where the pointer is between both ends, 0 to 1.</summary>
    [NotAuthored] public float MiniGameTiming_Time;
    [NotAuthored] public bool bMoveRight = true;
    /// <summary>Sweeps in a second.</summary>
    [NotAuthored] public float MiniGameTiming_TimeMul = 1;
    /// <summary>Left and right bound of the zones, from the centre outwards.</summary>
    [NotAuthored] public float[,] CheckArea = new float[Missed, 2];
    [NotAuthored] public Delegate_Void_SetInt? Event_Upgrade;

    public void Init(int _invenType, int _invenNum, Delegate_Void_SetInt _upgradeEvent)
    {
        Object.On = true;
        Event_Upgrade = _upgradeEvent;
        int[] item = Manager.Instance.GetInventory(_invenType, _invenNum);
        (ItemGrade, ItemLv, ItemUpCount) = (item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_ItemLv], item[Info.ITEMINFO_UserLvUp]);
        TimingAreaPos_Update();
        go_fx_Hit.On = false;
        OnMiniGameStart();
    }

    public void OnMiniGameStart()
    {
        tm_Pointer.On = bMiniGameTiming = bMoveRight = true;
        MiniGameTiming_Time = 0;
        Pointer_Update();
    }

    public void Hide()
    {
        bMiniGameTiming = false;
        Object.On = false;
    }

    public void TimingAreaPos_Update()
    {
        MiniGameTiming_TimeMul = 1 / MathF.Max(1.5f - 0.1f * ItemUpCount, 0.5f);
        int center = Rng.Int(-Reach, Reach);
        float width = Math.Max(60 - 5 * ItemUpCount, 10);
        foreach (var area in tm_Area) area.LocalPosition = new(center, 0, 0);
        Zone(0, width * 0.5f);
        Zone(1, InnerHalf);
        Zone(2, OuterHalf);
        img_Center.Width = width;

        void Zone(int zone, float half) => (CheckArea[zone, 0], CheckArea[zone, 1]) = (center - half, center + half);
    }

    public override void Step()
    {
        if (!bMiniGameTiming) return;
        MiniGameTiming_Time += (bMoveRight ? 1 : -1) * Clock.RealDelta * MiniGameTiming_TimeMul;
        if (bMoveRight ? MiniGameTiming_Time >= 1 : MiniGameTiming_Time <= 0) bMoveRight = !bMoveRight;
        Pointer_Update();
    }

    void Pointer_Update() => tm_Pointer.Position = System.Numerics.Vector3.Lerp(tm_Start.Position, tm_End.Position, Math.Clamp(MiniGameTiming_Time, 0, 1));

    public void OnTouch()
    {
        if (!bMiniGameTiming) return;
        bMiniGameTiming = false;
        Sound.Instance.Play(Sound.SOUNDMENU.Upgrade);
        float at = tm_Pointer.LocalPosition.X;
        int zone = 0;
        while (zone < Missed && !(at >= CheckArea[zone, 0] && at <= CheckArea[zone, 1])) zone++;
        if (zone < Missed)
        {
            // it trembles until the next step
            sc_Shake_Bar.OnShake(100, 0.2f);
            go_fx_Hit.Position = go_fx_Hit.Position with { X = tm_Pointer.Position.X };
            go_fx_Hit.On = true;
        }
        Event_Upgrade?.Invoke(zone);
    }
}
