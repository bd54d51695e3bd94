using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks where the companion builds, for who has a companion: to anybody else it would be a riddle without an answer.</summary>
public sealed class LadderSign : Component
{
    const float WordHeight = 0.95f;

    public SceneObject Sign = null!;
    /// <summary>He passes here before he has met her, and reads with whom to come back.</summary>
    public bool TooEarly;

    static AttachUi? Word => Manager.Living is { Icons.sc_CompanionLater: { } word } ? word : null;

    public override void Step()
    {
        if (Sign.On || !Manager.Instance.isGamePlay() || Manager.Instance.Display is not { } display) return;
        Sign.On = display.GetCtlBtn_Active(EnumList.BTNLIST.btn_D);
        if (!TooEarly || Word is not { } word || word.GetActive() != Sign.On) return;
        word.SetTarget(Object, WordHeight);
        word.SetActive(!Sign.On);
    }

    public override void Hidden()
    {
        if (TooEarly && Word is { } word) word.SetActive(false);
    }
}
