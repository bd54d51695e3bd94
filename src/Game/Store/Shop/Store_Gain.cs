using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Sparks, a chime and a rising number over what was just got.</summary>
public sealed class Store_Gain : Component
{
    public SceneObject go_Burst = null!;
    public Label Label_Gain = null!;

    /// <summary>It isn't played again when its page comes back.</summary>
    public override void Shown() => go_Burst.On = false;

    public void Play(int count) => Play("+" + Num.Grouped(count));

    public void Play(string text)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet);
        Label_Gain.Text = text;
        go_Burst.Replay();
    }
}
