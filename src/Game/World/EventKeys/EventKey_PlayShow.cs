using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a show when its story event key turns to 1, another when it turns to anything else, and after each a further one if there is one.</summary>
public partial class EventKey_PlayShow : Component
{
    public EventKey_Check EventKey = null!;
    [NotAuthored] public bool bShow_True, bShow_True_Ing, bShow_False, bShow_False_Ing;
    public Info_ShowInfo? True_Show, True_Ing_Show, False_Show, False_Ing_Show;
    /// <summary>The shows are aimed at `Tm_ShowTarget`, and its show player plays them.</summary>
    public bool ShowPlay_Target;
    public SceneObject? Tm_ShowTarget;
    public ShowPlay? sc_ShowPlay;
    /// <summary>The key's value when it was looked at last, -1 before.</summary>
    [NotAuthored] public int State = -1;

    private protected SceneObject? Target => ShowPlay_Target && Tm_ShowTarget ? Tm_ShowTarget : null;

    public override void Shown()
    {
        State = -1;
        Init();
    }

    public void Init()
    {
        if (!sc_ShowPlay) sc_ShowPlay = (Target ? Target : Object).Get<ShowPlay>();
        bShow_True = True_Show != null;
        bShow_True_Ing = True_Ing_Show != null;
        bShow_False = False_Show != null;
        bShow_False_Ing = False_Ing_Show != null;
    }

    public override void Step()
    {
        if (Manager.Instance.isGamePlay()) run_Check();
    }

    public virtual void run_Check()
    {
        int value = EventKey.Get_Int();
        if (value == State) return;
        Play(value == 1, Target);
        State = EventKey.Get_Int();
    }

    private protected void Play(bool on, SceneObject? target)
    {
        if ((on ? True_Show : False_Show) is not { } show) return;
        Play(show, target);
        if (on && bShow_True_Ing) Later(show.Length, Play_True_Ing_Show);
        else if (!on && bShow_False_Ing) Later(show.Length, Play_False_Ing_Show);
    }

    private protected void Play(Info_ShowInfo? show, SceneObject? target)
    {
        if (sc_ShowPlay) sc_ShowPlay.OnShowPlay(show, target);
    }

    public virtual void Play_True_Ing_Show() => Play(True_Ing_Show, Target);

    public virtual void Play_False_Ing_Show() => Play(False_Ing_Show, Target);

    public void ShowStop()
    {
        if (sc_ShowPlay) sc_ShowPlay.ShowStop(false);
    }
}
