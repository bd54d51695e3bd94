using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The hints and the prologue of a stage. A scene without them ignores what is asked.</summary>
public sealed partial class Manager
{
    [Living]
    Tuto? Tutorial
    {
        get
        {
            if (!sc_Tuto) sc_Tuto = World.First<Tuto>();
            return sc_Tuto;
        }
    }

    public void ShowTuto(EnumList.TUTOLIST _tuto)
    {
        if (Tutorial is not { } tutorial) return;
        CurrentTuto = _tuto;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        tutorial.ShowTuto(_tuto);
    }

    public void ShowTuto_Hide()
    {
        CurrentTuto = EnumList.TUTOLIST.None;
        Tutorial?.ShowTuto_Hide();
    }

    public bool InHell => GetGroupNum() is 1 or 3;

    public void ShowPrologue() => Tutorial?.ShowPrologue();

    public void NextPrologue() => Tutorial?.btn_NextPrologue();
}
