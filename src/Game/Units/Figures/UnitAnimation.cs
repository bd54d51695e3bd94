using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a unit's clips by name: whole-body clips on layer 0, clips of the upper body on layer 1, each with a number by which it is known.</summary>
public sealed class UnitAnimation : Component
{
    const int FirstBodyNum = 10, MostLayerClips = 10;

    public EnumList.UNITTYPE UnitType = EnumList.UNITTYPE.Zombie;
    /// <summary>The first one below when none is written.</summary>
    public FigureAnimator? sc_Ani;
    /// <summary>When both lists are empty, they take all clips of the figure.</summary>
    public List<Motion> AnimationList = [], AnimationLayerList = [];
    public List<bool> AnimationLoop = [], AnimationLayerLoop = [];
    [Agreed] public bool FootSound;

    [NotAuthored] public Dictionary<string, int> AnimationNum = [], AnimationLayerNum = [];
    [Agreed, NotAuthored] public int PlayNum = -1, OldPlayNum;
    [NotAuthored] public Sequence? co_DelayPlay;
    [NotAuthored] public bool bInit;
    /// <summary>How he does it this time: with "_high", the clip "land_high" stands in for "land". Clips without such a one stay.</summary>
    [NotAuthored] public string Manner = "";

    /// <summary>Clips by those whose place they take for now.</summary>
    readonly Dictionary<string, string> standIns = [];

    public void Init()
    {
        if (bInit) return;
        if (!sc_Ani) sc_Ani = Object.GetBelow<FigureAnimator>();
        bInit = true;
        AnimationList_Init();
    }

    public void AnimationList_Init()
    {
        if (AnimationList.Count == 0 && AnimationLayerList.Count == 0 && sc_Ani)
        {
            var book = ClipBook.Of(sc_Ani);
            (AnimationList, AnimationLoop, AnimationNum) = (book.Whole, book.WholeLoops, book.Numbers);
            (AnimationLayerList, AnimationLayerLoop, AnimationLayerNum) = (book.Upper, book.UpperLoops, book.UpperNumbers);
            return;
        }
        (AnimationNum, AnimationLayerNum) = (Number(AnimationList), NumberLayer(AnimationLayerList));
    }

    /// <summary>The figure has put on another body, which has clips of its own.</summary>
    internal void Relearn() => (AnimationList, AnimationLayerList, bInit) = ([], [], false);

    internal static Dictionary<string, int> Number(List<Motion> clips)
    {
        var numbers = new Dictionary<string, int>();
        for (int i = 0; i < clips.Count; i++) numbers[clips[i].Name] = i + FirstBodyNum;
        return numbers;
    }

    internal static Dictionary<string, int> NumberLayer(List<Motion> clips)
    {
        var numbers = new Dictionary<string, int>();
        if (clips.Count > MostLayerClips) Log.Error("AnimationLayerList Count Max");
        for (int i = 0; i < Math.Min(clips.Count, MostLayerClips); i++) numbers[clips[i].Name] = i;
        return numbers;
    }

    /// <summary>-1 when the layer has no such clip, else 1. A clip that doesn't loop is followed by the next one, unless that is "0".</summary>
    public int Play(string _name, string _next, int _layer, float _crossFade, float _startTime)
    {
        Init();
        StopCoroutine();
        int num = 0;
        if (_layer == 0)
        {
            _name = InManner(_name);
            _name = standIns.GetValueOrDefault(_name, _name);
        }
        if (_layer is 0 or 1 && !(_layer == 0 ? AnimationNum : AnimationLayerNum).TryGetValue(_name, out num)) return -1;
        if (_layer == 0) PlayNum = num;
        if (_layer is 0 or 1) Enter(_name, _layer, _crossFade, _startTime);
        int position = num - FirstBodyNum;
        if (position >= 0 && _next is not ("" or "0") && !(position < AnimationLoop.Count && AnimationLoop[position]))
            DelayPlay(_next, AnimationList[position].Length, 0);
        return 1;
    }

    /// <summary>The clip for how he does it, if there is one. This asks at every jump, and so makes no new text.</summary>
    string InManner(string name)
    {
        if (Manner == "") return name;
        Span<char> whole = stackalloc char[name.Length + Manner.Length];
        name.CopyTo(whole);
        Manner.CopyTo(whole[name.Length..]);
        return AnimationNum.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(whole, out string? clip, out _) ? clip : name;
    }

    public int Play(string _name, int _layer, float _crossFade, float _startTime) => Play(_name, "0", _layer, _crossFade, _startTime);

    public void Play(EnumList.ANIMATIONLIST _clip, int _layer, float _crossFade)
    {
        var (name, next) = _clip switch
        {
            EnumList.ANIMATIONLIST.hammer01 or EnumList.ANIMATIONLIST.hammer02 or EnumList.ANIMATIONLIST.idle_hammer01 => (_clip.ToString(), "hammer01_idle"),
            EnumList.ANIMATIONLIST.climb_start01 or EnumList.ANIMATIONLIST.climb_up01 => (_clip.ToString(), "climb_ing01"),
            EnumList.ANIMATIONLIST.idle => ("idle01", "0"),
            EnumList.ANIMATIONLIST.damage => ("damage0", "0"),
            EnumList.ANIMATIONLIST.finish01_start => (_clip.ToString(), "finish01_ing"),
            _ => (_clip.ToString(), "0"),
        };
        Play(name, next, _layer, _crossFade, 0);
    }

    /// <summary>At once, from the start.</summary>
    public void Play(string _name)
    {
        Init();
        StopCoroutine();
        if (AnimationNum.ContainsKey(_name)) Enter(_name, 0, 0, 0);
        else Log.Error("Ani Null : " + _name);
    }

    public void CutscenePlay(string _name)
    {
        Init();
        PlayOrTell(_name);
    }

    public void PlayAttack(string _name)
    {
        Init();
        StopCoroutine();
        if (AnimationLayerNum.ContainsKey(_name)) Enter(_name, 1, 0, 0);
    }

    /// <summary>Runs at the pace of the unit, whatever the direction.</summary>
    [Agreed] public void Play_Run(float _dir) => Enter("run01", 0, 0, 0);

    public void DelayPlay(string _name, float _delay, float _)
    {
        if (!Object.Active) return;
        StopCoroutine();
        co_DelayPlay = Run(IE_DelayPlay(_name, _delay));
    }

    IEnumerator<Wait> IE_DelayPlay(string _name, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (Object.Active) PlayOrTell(_name);
    }

    void PlayOrTell(string _name)
    {
        if (AnimationNum.ContainsKey(_name)) Enter(_name, 0, 0, 0);
        else Log.Info("Ani Null : " + _name);
    }

    void Enter(string _name, int _layer, float _crossFade, float _startTime)
    {
        if (sc_Ani) sc_Ani.Play(_name, _layer, _crossFade, _startTime);
    }

    public void StopCoroutine() => Stop(co_DelayPlay);

    /// <summary>From now on he does it as in the other clip, also if he is at it. The same name twice: as it is written.</summary>
    public void StandIn(string clip, string other)
    {
        Init();
        string before = standIns.GetValueOrDefault(clip, clip);
        if (other == before || !AnimationNum.ContainsKey(other)) return;
        standIns[clip] = other;
        if (sc_Ani && sc_Ani.Playing() == before) Enter(other, 0, 1, 0);
    }

    /// <summary>It is at this loop, and at nothing on the way there.</summary>
    internal bool Rests(string clip) => sc_Ani && !sc_Ani.IsUnderway && sc_Ani.Playing() == clip;

    /// <summary>Does something else for once, until anybody wants anything of it.</summary>
    internal void Stray(string clip)
    {
        if (sc_Ani) sc_Ani.Stray(clip);
    }

    /// <summary>Throws the trunk back, or ahead when negative, and with it all the body unless its feet have something else to do.</summary>
    public void Shove(float strength, bool leans = true)
    {
        if (sc_Ani) sc_Ani.Shove(strength, leans);
    }

    /// <summary>A hit rings through chest and head, and nothing else of it.</summary>
    public void Wince(float strength, float height, bool steady)
    {
        if (sc_Ani) sc_Ani.Wince(strength, height, steady);
    }

    /// <summary>It is seen as it was, for so long in real time.</summary>
    internal void Freeze(float seconds)
    {
        if (sc_Ani) sc_Ani.Freeze(seconds);
    }

    /// <summary>Over whatever it plays.</summary>
    public void Jolt(string clip)
    {
        Init();
        if (sc_Ani) sc_Ani.Jolt(clip);
    }

    /// <summary>Ends that, softly.</summary>
    internal void Calm()
    {
        if (sc_Ani) sc_Ani.Calm();
    }

    /// <summary>Where a bone would be without it.</summary>
    public Vector3 SteadyPlace(SceneObject bone) => sc_Ani ? sc_Ani.SteadyPlace(bone) : bone.Position;

    /// <summary>Whoever shoots faces there at once.</summary>
    internal void EndTurn()
    {
        if (sc_Ani) sc_Ani.EndTurn();
    }

    /// <summary>Layers above 1 move nothing.</summary>
    public void SetLayerWeight(int _layer, float _weight)
    {
        if (_layer == 1 && sc_Ani) sc_Ani.LayerWeight = _weight;
    }

    public void Stop()
    {
        if (sc_Ani) sc_Ani.Stop();
    }
}
