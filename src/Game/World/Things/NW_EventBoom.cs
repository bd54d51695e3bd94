using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A trap that goes off a moment after the gunner has come, and stands ready again when its part of the stage is shown anew.</summary>
public sealed partial class NW_EventBoom : Component
{
    public bool AnimationPlay, ShowReadyFx, ShowHitFx;
    /// <summary>Has the clips "ready" and "boom".</summary>
    public ClipPlayer? sc_Ani;
    public SceneObject? tm_FxPos;
    /// <summary>Seconds since the gunner came.</summary>
    [NotAuthored] public float ReadTime = 0.1f;
    public float ReadyFxSpawnDelay;
    [NotAuthored] public float ReadFxSpawnTime;
    public SceneObject? go_ReadFx, go_HitFx;
    [NotAuthored] public EVENTSTATE State;
    public Box? CollCheckBox;
    /// <summary>Go one after the other.</summary>
    public Box[] BoxCollderList = [];
    public CheckTimer? CT_CollderHideTime;
    public DeathCollBox[] sc_DeathCollBox = [];
    [NotAuthored] public Vector2 StartAreaPos, EndAreaPos;
    [NotAuthored] public bool bCameraShake;
    [NotAuthored] public int CameraShakeNum;
    [NotAuthored] public float CameraShakeTime;
    public IngameEventList? Info_EventList;
    [NotAuthored] public bool bSound;
    public float PlaySoundTime;
    [NotAuthored] public float StartSoundTime;
    public Sound.SOUNDMENU PlaySound = Sound.SOUNDMENU.None;
    [NotAuthored] public Sequence? co_DeathCollBox, co_Collder_Hide;

    public override void Shown()
    {
        if (AnimationPlay && sc_Ani && sc_Ani.Has("ready")) sc_Ani.Play("ready");
        State = EVENTSTATE.Ready;
        ReadFxSpawnTime = 0;
        foreach (var box in BoxCollderList) box.Enabled = true;
        foreach (var box in sc_DeathCollBox) box.Active(false);
        if (CollCheckBox) Info.GetAreaPos(CollCheckBox, Object, out StartAreaPos, out EndAreaPos);
        bSound = bCameraShake = false;
    }

    public override void Hidden()
    {
        Stop(co_DeathCollBox);
        Stop(co_Collder_Hide);
    }

    public override void FixedStep()
    {
        if (CT_CollderHideTime is not { } times) return;
        run_CameraShake(times);
        run_Sound();
        if (State == EVENTSTATE.Ready)
        {
            if (!Manager.Instance.sc_Player
                || !Info.GetBoxColl(Manager.Instance.GetPlayerCollBoxSize(), new Vector4(StartAreaPos, EndAreaPos.X, EndAreaPos.Y))) return;
            ReadTime = 0;
            State = EVENTSTATE.Play;
        }
        else if (State == EVENTSTATE.Play)
        {
            Arm(times);
            ReadTime += Clock.FixedDelta;
            if (ReadTime < times.TimeList[0]) return;
            State = EVENTSTATE.Hit;
            GoOff(times);
        }
    }

    /// <summary>Again and again until it goes off, so shakes and sound count from there. What waits for less than a step is felt all the while.</summary>
    void Arm(CheckTimer times)
    {
        bCameraShake = times.CameraShakeTimeList.Length > 0;
        CameraShakeNum = 0;
        CameraShakeTime = 0;
        OnSoundPlayTime();
    }

    void GoOff(CheckTimer times)
    {
        if (sc_Ani) sc_Ani.Play("boom");
        if (ShowHitFx) Spawn(go_HitFx);
        co_Collder_Hide = Run(IE_Collder_Hide(times));
        co_DeathCollBox = Run(IE_DeathCollBox(times));
        Manager.Instance.OnIngameEvent(Object, Info_EventList, 0);
    }

    void run_CameraShake(CheckTimer times)
    {
        if (!bCameraShake) return;
        CameraShakeTime += Clock.FixedDelta;
        if (CameraShakeTime <= times.CameraShakeTimeList[CameraShakeNum]) return;
        Manager.Instance.OnCameraShake(times.CameraShakePower[CameraShakeNum], true);
        CameraShakeTime = 0;
        bCameraShake = ++CameraShakeNum < times.CameraShakeTimeList.Length;
    }

    void run_Sound()
    {
        if (!bSound) return;
        StartSoundTime -= Clock.FixedDelta;
        if (StartSoundTime > 0) return;
        Sound.Instance.Play(PlaySound);
        bSound = false;
    }

    public void OnSoundPlayTime()
    {
        StartSoundTime = PlaySoundTime;
        bSound = PlaySound != Sound.SOUNDMENU.None;
    }

    /// <summary>Asked each frame, it shows an effect at intervals.</summary>
    [Agreed]
    public void OnShowReadyFx()
    {
        ReadFxSpawnTime += Clock.Delta;
        if (ReadFxSpawnTime <= ReadyFxSpawnDelay) return;
        ReadFxSpawnTime = 0;
        if (ShowReadyFx) Spawn(go_ReadFx);
    }

    void Spawn(SceneObject? effect)
    {
        if (effect && tm_FxPos) effect.Copy(tm_FxPos.Position).On = true;
    }

    IEnumerator<Wait> IE_Collder_Hide(CheckTimer times)
    {
        for (int i = 0; i < BoxCollderList.Length; i++)
        {
            yield return Wait.Seconds(times.TimeList[i]);
            BoxCollderList[i].Enabled = false;
        }
    }

    IEnumerator<Wait> IE_DeathCollBox(CheckTimer times)
    {
        yield return Wait.Seconds(times.DeathCollBoxShowTime);
        foreach (var box in sc_DeathCollBox) box.OnDeathCollBox(times.DeathCollBoxLifeTime);
    }
}
