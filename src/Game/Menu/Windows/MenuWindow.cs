using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A window of content/windows/Menu that the menu needn't know: it brings its own button, and takes the town's place while it is open.</summary>
public class MenuWindow : Component
{
    /// <summary>Written in the window's file; the menu moves it into its row.</summary>
    public SceneObject? go_MenuButton;

    /// <summary>Without this the menu leaves its button out.</summary>
    public virtual bool IsOffered => true;

    protected static Menu sc_Menu => Manager.Instance.Menu;

    public void Open() => Show(true);

    public void Close()
    {
        Show(false);
        sc_Menu.Event_MenuWindow_Close();
    }

    void Show(bool open)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        sc_Menu.WinMode(open, true);
        Object.On = open;
    }
}
