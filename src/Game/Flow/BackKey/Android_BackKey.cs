using Nightward.Engine;

namespace Nightward.Game;

/// <summary>On the closing button of a window: the back key presses it while it is shown.</summary>
public sealed class Android_BackKey : Component
{
    [NotAuthored] public Button? btn;

    /// <summary>For a button that stays on the screen while the key belongs to others.</summary>
    [Authored]
    public bool Hears
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!btn || !Object.Active) return;
            if (value) Shown();
            else Hidden();
        }
    } = true;

    public override void Shown()
    {
        btn = Get<Button>();
        if (btn && Hears) Manager.Instance.SetAndroid_Back(Press);
    }

    public override void Hidden()
    {
        if (btn) Manager.Living?.Del_Android_Back(Press);
    }

    void Press()
    {
        if (btn is { Answers: true }) btn.Tap();
    }
}
