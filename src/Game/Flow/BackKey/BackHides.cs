using Nightward.Engine;

namespace Nightward.Game;

/// <summary>On a list beside its window: the back key hides the list alone, and keys go on at the button that opened it.</summary>
public sealed class BackHides : Component
{
    public Button Opener = null!;

    public override void Shown() => Manager.Instance.SetAndroid_Back(Hide);

    public override void Hidden() => Manager.Living?.Del_Android_Back(Hide);

    void Hide()
    {
        Object.On = false;
        Opener.TakeKeys();
    }
}
