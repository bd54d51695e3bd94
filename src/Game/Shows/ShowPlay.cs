using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Plays one show at a time: each step starts when its time has come, in the order of the tracks.</summary>
public sealed partial class ShowPlay : Component
{
    public enum ANITYPE { Legacy, Humanoid, None = 10 }

    const int UsualSteps = 16;

    public ANITYPE AnimationType;
    public ClipPlayer? Ani_Legacy;
    public UnitAnimation? Ani_Humanoid;
    /// <summary>Where "my" steps happen: the own object unless told otherwise.</summary>
    public SceneObject? Tm;
    /// <summary>Off means that no new show is taken.</summary>
    public bool bEnable = true;

    [NotAuthored] public SceneObject? tm_Target;
    [NotAuthored] public Info_ShowInfo? ShowData;
    [NotAuthored] public float Length, PlayTime;
    [NotAuthored] public bool bShowPlay;
    /// <summary>The next frame is skipped.</summary>
    [NotAuthored] public bool OneFrameJump = true;
    /// <summary>The animation step that started last.</summary>
    [NotAuthored] public int PlayNum = -1;

    // one entry a step of the show, track after track; kept from show to show
    SHOWPLAY_STATE[] states = new SHOWPLAY_STATE[UsualSteps];
    readonly int[] firstOf = new int[Info_ShowInfo.Tracks];
    bool[] isPlay = new bool[UsualSteps];

    public override void Created()
    {
        if (!Tm) Tm = Object;
    }

    public void OnShowPlay(Info_ShowInfo? show) => OnShowPlay(show, null);

    /// <summary>A show that is already playing goes on.</summary>
    public void OnShowPlay(Info_ShowInfo? show, SceneObject? target)
    {
        if (!bEnable || show == ShowData) return;
        if (ShowData != null) ShowStop(false);
        if (show == null) return;
        bShowPlay = true;
        ShowData = show;
        tm_Target = target;
        if (target && show.AnimationList.Count > 0) Ani_Humanoid = target.GetBelow<UnitAnimation>();
        Length = show.Length;
        OneFrameJump = show.OneFrameJump;
        ShowUi_ObjNum.AsSpan().Fill(-1);
        PlayReset();
    }

    public void ShowStop(bool init)
    {
        if (!init && !bShowPlay) return;
        HideIcons();
        ShowData = null;
        bShowPlay = false;
    }

    /// <summary>Back to the start.</summary>
    public void PlayReset()
    {
        PlayTime = 0;
        PlayNum = -1;
        if (ShowData is not { } show) return;
        HideIcons();
        int count = 0;
        for (int track = 0; track < Info_ShowInfo.Tracks; track++)
        {
            firstOf[track] = count;
            count += show.Track(track).Count;
        }
        if (states.Length < count) states = new SHOWPLAY_STATE[count];
        Array.Clear(states);
        if (isPlay.Length < show.AnimationList.Count) isPlay = new bool[show.AnimationList.Count];
        Array.Clear(isPlay);
        SpawnObjectPoolList.Clear();
        DrawIconTimes(show);
        for (int i = 0; i < show.AnimationList.Count; i++)
            if (show.AnimationList[i].StartAniplay) AnimationPlay(i);
    }

    public override void Step()
    {
        if (OneFrameJump)
        {
            OneFrameJump = false;
            return;
        }
        if (!bShowPlay || ShowData == null) return;
        if (PlayTime > Length)
        {
            if (IsStepLeft(ShowData)) PlayTime = Length;
            else if (ShowData.Loop) PlayReset();
            else
            {
                ShowStop(false);
                return;
            }
        }
        // a step may change the show: what is left of this frame then belongs to the new one
        for (int track = 0; track < Info_ShowInfo.Tracks; track++)
            for (int i = 0; ShowData is { } show && i < show.Track(track).Count; i++)
                if (track == 0) RunAnimation(show.AnimationList[i], i);
                else RunStep(track, show.Track(track)[i], i);
        PlayTime += Clock.Delta;
    }

    /// <summary>A long frame may have passed over the last steps.</summary>
    bool IsStepLeft(Info_ShowInfo show)
    {
        for (int track = 0; track < Info_ShowInfo.Tracks; track++)
            for (int i = 0; i < show.Track(track).Count; i++)
            {
                var step = show.Track(track)[i];
                if (states[firstOf[track] + i] == SHOWPLAY_STATE.Stand && step.StartTime + DelayOf(step, i) < Length) return true;
            }
        return false;
    }

    float DelayOf(ShowStep step, int i) => step is ShowData_ShowUi ? ShowUi_RandomTime[i] : 0;

    void RunAnimation(ShowData_Animation step, int i)
    {
        if (states[i] == SHOWPLAY_STATE.Stand || !isPlay[i])
        {
            if (step.StartTime > PlayTime) return;
            PlayNum = i;
            states[i] = SHOWPLAY_STATE.Start;
            if (step.Layer) AnimationLayerActive(1, true);
            isPlay[i] = AnimationPlay(i);
        }
        else if (states[i] == SHOWPLAY_STATE.Start && step.EndTime <= PlayTime)
        {
            states[i] = SHOWPLAY_STATE.End;
            if (i == PlayNum) AnimationStop();
        }
    }

    void RunStep(int track, ShowStep step, int i)
    {
        ref var state = ref states[firstOf[track] + i];
        float delay = DelayOf(step, i);
        if (state == SHOWPLAY_STATE.Stand && step.StartTime + delay <= PlayTime)
        {
            state = SHOWPLAY_STATE.Start;
            Begin(step, i);
        }
        else if (state == SHOWPLAY_STATE.Start && step.EndTime + delay <= PlayTime)
        {
            state = SHOWPLAY_STATE.End;
            if (step is ShowData_SpawnObjetPool) OnHideSpawnObjectPool(i);
        }
    }

    void Begin(ShowStep step, int i)
    {
        switch (step)
        {
            case ShowData_SpawnObjetPool pool:
                OnSpawnObjectPool(pool.SpawnName, pool.SpawnPos, i);
                break;
            case ShowData_Sound sound:
                if (IsHeard(sound)) OnSound(sound.SoundFx);
                break;
            case ShowData_ShowUi:
                OnShowUi(i);
                break;
            case ShowData_NextShow next:
                var other = GetGo(next.TargetType);
                if (other && other.Get<ShowPlay>() is { } player) player.OnShowPlay(next.Info_Show);
                break;
            case ShowData_ZombieEventKey zombie:
                OnZombieEventKey(zombie.EventKey, i);
                break;
            case ShowData_NpcEventKey human:
                OnNpcEventKey(human.EventKey, i);
                break;
            case ShowData_PcEventKey gunner:
                OnPcEventKey(gunner.EventKey, i);
                break;
            case ShowData_Fx:
                OnFx(i);
                break;
            case ShowData_Cutscene scene:
                OnCutsceneObj(scene.EventKey, i);
                break;
            case ShowData_EventKey key:
                OnEventKey(key.EventKey, i);
                break;
        }
    }

    /// <summary>False when the clip can't be played yet: it is asked for again in the next frame.</summary>
    public bool AnimationPlay(int _num)
    {
        var step = ShowData!.AnimationList[_num];
        float from = step.JumpTimeRandom ? Rng.Float(0, step.JumpTime) : step.JumpTime;
        int layer = step.Layer ? 1 : 0;
        switch (step.TargetType)
        {
            case TARGETTPYE.Player:
                return Play(Manager.Instance.sc_Player ? Manager.Instance.sc_Player.sc_UnitAnimation : null, 0);
            case TARGETTPYE.Target when AnimationType == ANITYPE.Legacy:
                return !tm_Target || tm_Target.GetBelow<ClipPlayer>() is not { } clips || clips.Play(step.Ani_Name);
            case TARGETTPYE.Target when AnimationType == ANITYPE.Humanoid:
                return Play(tm_Target ? tm_Target.GetBelow<UnitAnimation>() : null, layer);
            case TARGETTPYE.My when AnimationType == ANITYPE.Legacy:
                return !Ani_Legacy || Ani_Legacy.Play(step.Ani_Name);
            case TARGETTPYE.My when AnimationType == ANITYPE.Humanoid:
                return Play(Ani_Humanoid, layer);
            default:
                return false;
        }

        bool Play(UnitAnimation? figure, int onLayer) => !figure || figure.Play(step.Ani_Name, onLayer, step.Blend, from) != 0;
    }

    public void AnimationLayerActive(int layer, bool on)
    {
        if (AnimationType == ANITYPE.Humanoid && Ani_Humanoid) Ani_Humanoid.SetLayerWeight(layer, on ? 1 : 0);
    }

    public void AnimationStop()
    {
        if (AnimationType == ANITYPE.Legacy && Ani_Legacy) Ani_Legacy.Stop();
        else if (AnimationType == ANITYPE.Humanoid && Ani_Humanoid) Ani_Humanoid.Stop();
    }

    public SceneObject? GetTm(TARGETTPYE type)
    {
        var found = type switch
        {
            TARGETTPYE.Player => Manager.Instance.sc_Player ? Manager.Instance.sc_Player.Tm : null,
            TARGETTPYE.Target => tm_Target,
            _ => Tm
        };
        return found ? found : null;
    }

    public SceneObject? GetGo(TARGETTPYE type) => type == TARGETTPYE.My ? Object : GetTm(type);
}
