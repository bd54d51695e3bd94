using Nightward.Engine;

namespace Nightward.Game;

/// Lets the key that a button shows press it.
public sealed class HintButton : Component
{
    Button? button;
    KeyHint? hint;

    public override void Created()
    {
        button = Get<Button>();
        hint = Object.GetBelow<KeyHint>();
    }

    public override void Step()
    {
        if (button && hint) button.HearKey(Input.WentDown(hint.Key) || Input.WentDown(hint.Pad), Input.Held(hint.Key) || Input.Held(hint.Pad));
    }
}
