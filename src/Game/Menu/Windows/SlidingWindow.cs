using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A window of the menu that slides in, and holds the menu's input while it slides out again.</summary>
public abstract class SlidingWindow : Component
{
    public Menu_TweenPos sc_TweenPos = null!;
    public SceneObject go_btn_Close = null!;
    [NotAuthored] public Delegate_Void? Event_Close;

    protected static Manager Game => Manager.Instance;

    protected static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    protected void SlideIn(Delegate_Void closeEvent)
    {
        Event_Close = closeEvent;
        Object.On = go_btn_Close.On = true;
    }

    protected void SlideOut(float seconds)
    {
        if (!go_btn_Close.On) return;
        Menu.Uncover(this);
        go_btn_Close.On = false;
        Game.Mode_Loading(true);
        sc_TweenPos.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Later(seconds, Hide);
    }

    public void Hide()
    {
        Game.Mode_Loading(false);
        Object.On = false;
        Event_Close?.Invoke();
    }
}
