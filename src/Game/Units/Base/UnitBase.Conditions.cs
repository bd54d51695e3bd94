using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What holds for a while: stun, invincibility, an attack, a slow-down, a speech bubble.</summary>
public abstract partial class UnitBase
{
    static readonly Action<Component, int> setStun = static (unit, state) => ((UnitBase)unit).bStun = state != 0;

    /// <summary>The frame in which the last attack's time ran out.</summary>
    long attackEnd;

    /// <summary>A new stun takes the place of a running one.</summary>
    public void OnStun(float _stunDuration, bool _ignoreIsAttack, bool _baseShowPlay)
    {
        if (_stunDuration == 0 || bAttack && !_ignoreIsAttack) return;
        KB_StopCoroutine(co_MainChange);
        KB_StopCoroutine(co_StunActive);
        if (_baseShowPlay) OnShowPlay("damage01", false);
        bAttack = false;
        bStun = true;
        MainStateChange(UNITACTION.stop, false, "");
        co_StunActive = IE_StunActive(_stunDuration, false);
        co_MainChange = IE_MainStateChange(UNITACTION.idle, true, _stunDuration);
    }

    public Sequence IE_StunActive(float _delay, bool _state) => Run(_delay, setStun, _state ? 1 : 0);

    public bool isStun() => bStun;

    public void OnInvincible(float _duration)
    {
        KB_StopCoroutine(co_Invincible);
        bInvincible = true;
        co_Invincible = Run(IE_Invincible(_duration));
    }

    public IEnumerator<Wait> IE_Invincible(float _duration)
    {
        yield return Wait.Seconds(_duration);
        bInvincible = false;
    }

    /// <summary>The gunner attacks in whatever state it is.</summary>
    public void SetAttackState(bool _state, float _delayTime)
    {
        bAttack = _state;
        AttackDelayTime = _delayTime;
        if (Type != UNITTYPE.Player) MainStateChange(UNITACTION.attack, false, "");
    }

    public void SetAttackState(bool _state, float _delayTime, int _layerNum, float _layerWeight)
    {
        bAttack = _state;
        AttackDelayTime = _delayTime;
        if (Type == UNITTYPE.Zombie) MainStateChange(UNITACTION.attack, false, "");
        bSetLayer = true;
        SetLayerWeight(_layerNum, _layerWeight);
    }

    /// <summary>The second argument is the time of the attack.</summary>
    [Agreed]
    public IEnumerator<Wait> IE_AttackState(bool _state, float _layerWeight, float _delay)
    {
        yield return Wait.Seconds(_delay);
        SetAttackState(_state, _layerWeight);
    }

    public void run_AttackState_Update()
    {
        if (!bAttack) return;
        AttackDelayTime -= Clock.Delta;
        if (AttackDelayTime > 0) return;
        bAttack = false;
        attackEnd = Clock.Frame;
        if (MainState == UNITACTION.attack) MainStateChange(UNITACTION.idle, true, "");
        if (bSetLayer)
        {
            SetLayerWeight(1, 0);
            if (Type != UNITTYPE.Zombie) SetLayerWeight(2, 0);
        }
        event_AttackStateEnd?.Invoke();
    }

    /// <summary>How late an attack comes that follows another at once: time runs out between two frames.</summary>
    private protected float Overdue => Clock.Frame - attackEnd <= 1 ? Math.Clamp(-AttackDelayTime, 0, Clock.Delta) : 0;

    public bool isAttack() => bAttack;

    [Agreed] public void Attack_Off() => bAttack = false;

    public void SetLayerWeight(int _layerNum, float _weight)
    {
        KB_StopCoroutine(co_Layer);
        if (sc_UnitAnimation) sc_UnitAnimation.SetLayerWeight(_layerNum, _weight);
    }

    public void SetLayerWeight(int _layerNum, float _weight, float _delay)
    {
        KB_StopCoroutine(co_Layer);
        co_Layer = KB_StartCoroutine(IE_SetLayerWeight(_layerNum, _weight, _delay));
    }

    IEnumerator<Wait> IE_SetLayerWeight(int _layerNum, float _weight, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (sc_UnitAnimation) sc_UnitAnimation.SetLayerWeight(_layerNum, _weight);
    }

    /// <summary>Moves at a part of its speed for a while; above 1 it is faster.</summary>
    public void OnSpeedDown(float _percent, float _duration)
    {
        H_MoveAddSpeed = -((1 - _percent) * H_MoveSpeed);
        KB_StopCoroutine(co_AddSpeed);
        co_AddSpeed = IE_AddSpeed(0, _duration);
    }

    public Sequence IE_AddSpeed(int _power, float _delay) => Run(_delay, setFullSpeed);

    static readonly Action<Component, int> setFullSpeed = static (unit, _) => ((UnitBase)unit).H_MoveAddSpeed = 0;

    SceneObject SpeechPoint => GetTm(BIP.Head) is { } head ? head : Tm;

    public void ShowSpeech(int _speechNum, float _sizeY, float _lifeTime)
    {
        Hide_Speech();
        SpeechTime = _lifeTime;
        Speech_UiNum = Manager.Instance.Icons?.ShowSpeech(_speechNum, FloorNum, SpeechPoint, _sizeY, _lifeTime) ?? -1;
    }

    public void ShowSpeech(Color _bgColor, int _speechNum, float _speechSize, float _sizeY, float _lifeTime)
    {
        Hide_Speech();
        SpeechTime = _lifeTime;
        Speech_UiNum = Manager.Instance.Icons?.ShowSpeech(_bgColor, _speechNum, FloorNum, SpeechPoint, _speechSize, _sizeY, _lifeTime) ?? -1;
    }

    public void Hide_Speech()
    {
        if (Speech_UiNum != -1) Manager.Instance.Icons?.HideSpeech(Speech_UiNum);
    }

    public void run_SpeechNum_Check()
    {
        if (Speech_UiNum < 0) return;
        SpeechTime -= Clock.Delta;
        if (SpeechTime < 0) Speech_UiNum = -1;
    }

    [Agreed] public bool isSpeech() => Speech_UiNum >= 0;

    public IEnumerator<Wait> IE_Hide(float _delay)
    {
        yield return Wait.Seconds(_delay);
        Object.On = false;
    }

    public void CollBox_Active(bool _state)
    {
        for (int i = 0; i < go_CollBox.Length; i++) go_CollBox[i].On = _state;
    }
}
