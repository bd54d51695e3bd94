using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One of the four stars of a stage: it lies there, or a unit carries it.</summary>
public sealed class Star : Component
{
    const int Normal = 0, Owned = 1, Special = 2;

    /// <summary>Inert: neither taken nor carried.</summary>
    public bool Hide;
    public bool Rare;

    /// <summary>A pooled one that a spawned unit carries.</summary>
    public bool Zombie;

    /// <summary>A human has it and gives it away himself.</summary>
    public bool Npc;

    /// <summary>0 to 2, the rare one 3.</summary>
    public int StarNum;
    public SceneObject? tm_Center;

    /// <summary>From the carrier's neck.</summary>
    public Vector3 AttachOffset;
    public bool bFollow;
    public SceneObject? tm_Follow, TargetGo;

    /// <summary>Its looks: normal, already owned, rare.</summary>
    public SceneObject[] go_Star = [];
    public Vector3 FollowPos;

    /// <summary>Not in the stage at all. Who carries the star's mark is there all the same.</summary>
    public bool IsOff { get; private set; }

    public override void Shown()
    {
        if (!Zombie && tm_Center) tm_Center.LocalPosition = default;
    }

    public override void Hidden()
    {
        bFollow = false;
        // back in its pool it may soon be somebody else's
        if (TargetGo && TargetGo.Get<UnitNpc>() is { } human && human.sc_Star == this) human.sc_Star = null;
    }

    public void SetStarNum(int _num)
    {
        if (Rare && Manager.Instance.StageMission)
        {
            SwitchOff();
            return;
        }
        StarNum = _num;
        ShowStar();
    }

    /// <summary>The mark of a zombie or human may carry the star: then only the star goes.</summary>
    void SwitchOff()
    {
        IsOff = true;
        if (Get<ZombiePoint>() is null && Get<NpcPoint>() is null) Object.On = false;
        else Info.SceneObjectArray_Active(-1, go_Star);
    }

    /// <summary>Shows whether the star is new. Hell and missions exchange the looks of normal and rare ones.</summary>
    public void ShowStar()
    {
        if ((uint)StarNum > 3) return;
        int code = Manager.Instance.GetCurrentStageStar();
        bool exchanged = csKey.GetInt(csKey.PP_STAR_MESH) != 0;
        int look = Info.GetStar_bool(code)[StarNum] ? Owned : StarNum == 3 != exchanged ? Special : Normal;
        Info.SceneObjectArray_Active(look, go_Star);
    }

    /// <summary>Hangs the star on a spawned unit. A zombie loses it at its death, a human hands it over in a show.</summary>
    public void OnFollow(int _starNum, SceneObject _target)
    {
        bFollow = true;
        TargetGo = _target;
        SetStarNum(_starNum);
        if (_target.Get<UnitZombie>() is { } zombie)
        {
            zombie.SetNamed();
            zombie.Event_AddDeath(Acquire_Star);
        }
        else if (_target.Get<UnitNpc>() is { } human) human.sc_Star = this;
        tm_Follow = Info.GetFindTm("Rig Neck", _target);
    }

    public void Acquire_Star()
    {
        if (!Object.On) return;
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        Manager.Instance.AddStar(StarNum);
        Object.On = false;
    }

    public override void Step()
    {
        if (Hide || Npc || IsOff) return;
        if (bFollow) run_Follow();
        else run_PickUp();
    }

    void run_PickUp()
    {
        Vector3 at = (tm_Center ? tm_Center : Object).Position;
        if (!Manager.Instance.sc_Player || !Manager.Instance.GetPlayerEnter(at.X, at.Y)) return;
        PoolManager.Instance.Show_ObjectPool("fx_money_Hit02", at.X, at.Y, at.Z);
        Acquire_Star();
    }

    void run_Follow()
    {
        if (!TargetGo)
        {
            Object.On = false;
            return;
        }
        if (TargetGo.Active)
        {
            if (!tm_Follow) return;
            FollowPos = tm_Follow.Position + AttachOffset;
            Object.Position = FollowPos;
        }
        else if (TargetGo.Get<UnitZombie>() is not { } zombie) Object.On = false;
        else if (zombie.CurrentHp.GetZero()) Acquire_Star();
    }
}
