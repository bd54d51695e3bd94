namespace Nightward.Game;

/// <summary>The way into the chat.</summary>
public sealed partial class Menu
{
    public BackEnd_Chatting_View? sc_Chatting_View;

    /// <summary>It needs a stage reached, and a name of the player's own.</summary>
    public void btn_Chatting_Open()
    {
        if (!sc_Chatting_View) return;
        if (Progress < BackEnd_Chatting_View.LockLv) sc_Chatting_View.go_Warning_Lv.On = true;
        else if (NeedsName) AskName(btn_Chatting_Open);
        else sc_Chatting_View.Open();
    }
}
