using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The line in which the player writes to the chat.</summary>
public sealed class BackEnd_Chatting_Input : Component
{
    const int HintText = 348;

    public BackEnd_Chatting_View? sc_Chatting_View;

    InputBox mInput = null!;

    /// <summary>Also after the options, where the player may have chosen another language.</summary>
    public override void Shown()
    {
        mInput = Get<InputBox>()!;
        mInput.Hint = SystemText(HintText);
    }

    /// <summary>A line that the service refuses comes back into the box, unless the player has begun another.</summary>
    public void OnSubmit()
    {
        if (!sc_Chatting_View) return;
        string text = OthersText.Plain(mInput.Text).Trim();
        if (text == "") return;
        mInput.Text = "";
        BackEnd_Manager.Instance.SetChat(text, refused: () =>
        {
            if (this && mInput.Text == "") mInput.Text = text;
        });
    }
}
