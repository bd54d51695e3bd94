using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Its last moments: the fall, what it leaves behind, and the finish that the hammer may give it.</summary>
public sealed partial class UnitZombie
{
    const int HealsOnKill = 104, FirstStageWithItems = 2, BulletCubeChance = 30, FinishMoney = 5;
    const float ThrowSpeed = 1.1f, ThrowRise = 1.6f, BroadRise = 0.7f, ThrowGravity = 9, Broad = 0.3f, FinishTime = 5, LetGoSpeed = 0.4f;

    /// <summary>Run once at the zombie's death.</summary>
    [NotAuthored] public readonly List<Delegate_Void> Event_Death = [];

    internal bool IsThrown;
    bool isStruckDown;
    float throwSpeed, throwRise;

    /// <summary>The side to which the last blow has thrown it, or 0.</summary>
    internal int FliesTo => MathF.Sign(throwSpeed);

    public void Event_AddDeath(Delegate_Void _event) => Event_Death.Add(_event);

    public void DamageKill()
    {
        if (MainState == UNITACTION.death) return;
        CurrentHp.Init();
        Death();
    }

    public void DamageKill(float _deley)
    {
        if (MainState != UNITACTION.death) KB_StartCoroutine(IE_DamageKill(_deley));
    }

    IEnumerator<Wait> IE_DamageKill(float delay)
    {
        yield return Wait.Seconds(delay);
        DamageKill();
    }

    public new void Death()
    {
        if (MainState == UNITACTION.death || !Object.Active) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Death_Zombie_0);
        HealGunner(HealsOnKill);
        for (int i = 0; i < Event_Death.Count; i++) Event_Death[i]();
        Event_Death.Clear();
        var data = Data_Manager.Instance;
        // the named zombie and his guard are none of the hundred
        if (bChallenge && data.ChallengeType == 1) data.ChallengeValue[data.ChallengeRound * 2 + 1]++;
        if (bItemDrop) DropGoods();
        if (!bTree && Manager.Instance.GetCurrentStageNum() >= FirstStageWithItems) DropItems();
        if (bBoss && Manager.Instance.sc_Ui_InGameInfo)
        {
            Manager.Instance.sc_Ui_InGameInfo.OnBossTimer_Obtain();
            Manager.Instance.sc_Ui_InGameInfo.OnBossTimer_Stop();
        }
        // nothing may call it back to life, nor hold it in the air
        KB_StopCoroutine(co_MainChange);
        KB_StopCoroutine(co_StunActive);
        LerpStop();
        bAttack = bStun = bDamageMove = false;
        HideStunFx();
        isStruckDown = IsThrown && !bBoss;
        if (!IsThrown && !bTree && !Sleep && MainState != UNITACTION.sleep) Fly(isClimb() ? -GetUse_Dir(Dir, false) * LetGoSpeed : 0, 0);
        base.Death();
    }

    void DropGoods()
    {
        var manager = Manager.Instance;
        var above = new Vector3(0, 0.7f, 0);
        if (manager.GetGroupNum() is 0 or 2)
        {
            manager.SpawnMoney(bFinishMode_Start ? FinishMoney * MoneyCount : MoneyCount, 0.03f, Tm, above);
            bFinishMode_Start = false;
        }
        else if (manager.GetStoneRedDrop(ItemDropPercent))
            for (int i = 0; i <= manager.ItemDropMul; i++) manager.SpawnStoneRed(Tm, above);
        if (!bChallenge) Quest_Manager.Instance.AddZombieKill();
    }

    void DropItems()
    {
        var manager = Manager.Instance;
        Vector3 place = Tm.Position;
        if (bItemDrop && (bLv_Height || manager.GetItemDrop(ItemDropPercent)))
            for (int i = 0; i <= manager.ItemDropMul; i++)
            {
                var at = place + new Vector3(i * 0.3f, 0.5f, 0);
                if (bLv_Height) manager.ShowItemCubeDown_MagicAndRare(at, i * 0.3f);
                else manager.ShowItemCubeDown(-1, -1, -1, at, i * 0.3f);
            }
        if (Rng.Int(0, BulletCubeChance) == 1) PoolManager.Instance.Show_ObjectPool("BulletCube_00", place with { Z = -6 });
    }

    /// <summary>The last hit sends the body flying, heavy weapons farther and heavy bodies less far.
    /// All come down after the same time, as their clips do; broad ones are only lifted off their feet.</summary>
    void Throw(float from, float weight)
    {
        if (bTree || isClimb()) return;
        float light = MathF.Min(0.2f / MathF.Max(Size.X, 0.1f), 1.3f) * (0.8f + MathF.Min(weight, 1));
        Fly(MathF.CopySign(ThrowSpeed * light, Tm.Position.X - from), Size.X > Broad ? BroadRise : ThrowRise);
    }

    void Fly(float speed, float rise)
    {
        IsThrown = true;
        throwSpeed = speed;
        throwRise = rise;
        MovePosX_Limit_Init();
    }

    /// <summary>The effect of the weapon that has just killed it, as its figure tells. A beam throws nobody: he stays where he was hit, or comes straight down.</summary>
    internal string? EndBy(int gun)
    {
        string? effect = Figure.EndBy(gun);
        if (effect is not null && gun == Info.GUNNUM_LAZER) (throwSpeed, throwRise, isStruckDown) = (0, 0, false);
        return effect;
    }

    /// <summary>The dead fly up to the next wall or ceiling and come down on whatever is below.</summary>
    void run_Throw()
    {
        if (!IsThrown || MainState != UNITACTION.death) return;
        FallForward();
        throwRise -= ThrowGravity * Clock.Delta;
        if (throwRise > 0 && Up_Check() == UNITACTION.stop) throwRise = 0;
        float step = throwSpeed * Clock.Delta;
        if (IsWallWithin(step)) throwSpeed = 0;
        else UnitPos.X += step;
        float floor = FindFloor();
        UnitPos.Y = GetPosition_Y() + throwRise * Clock.Delta;
        H_jumpHeight = 0;
        if (throwRise > 0 || UnitPos.Y > floor) return;
        UnitPos.Y = floor;
        IsThrown = false;
    }

    /// <summary>Struck from behind, it goes down on its face. The hammer turns it round first.</summary>
    void FallForward()
    {
        if (!isStruckDown || sc_ShowPlay is not { PlayTime: > 0 }) return;
        isStruckDown = false;
        if (throwSpeed * GetUse_Dir(Dir, false) > 0 && sc_UnitAnimation) sc_UnitAnimation.Play("death02", 0, 0.1f, 0);
    }

    /// <summary>Asked anew at each height of a flight, from the feet to the head.</summary>
    internal bool IsWallWithin(float step)
    {
        if (step == 0) return false;
        for (int i = 0; i < FrontRayList.Length; i++)
            if (Rays.Cast(Tm.Position + new Vector3(0, FrontRayList[i], 0), new(MathF.Sign(step), 0, 0), SizeHalf.X + MathF.Abs(step), Info.CollType_Bg))
                return true;
        return false;
    }

    /// <summary>Drops on; or off, then it is an ordinary one to look at, too.</summary>
    public void SetItemDropActive(bool _state)
    {
        bItemDrop = _state;
        if (_state) return;
        bLv_Height = false;
        DropHpBar();
    }

    public bool isFinishMode() => bFinishMode_Start;

    /// <summary>There is no finishing move.</summary>
    public bool FinishMode_Check() => false;

    public void OnFinishModeStart()
    {
        bFinishMode_Start = true;
        KB_StopCoroutine(co_MainChange);
        MainStateChange(UNITACTION.stop, true, "finish");
        Manager.Instance.Icons?.ShowIcon_Follow(IconList.TYPE.FinishIcon, Tm, Size.Y, 0);
        co_MainChange = IE_MainStateChange(UNITACTION.idle, true, FinishTime);
    }
}
