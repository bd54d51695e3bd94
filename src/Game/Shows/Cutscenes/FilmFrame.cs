using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The black bars over a scripted scene, and the way out of it: a button, or the back key.</summary>
public sealed class FilmFrame : Component
{
    public SceneObject go_btn_Skip = null!;
    /// <summary>Hides the change to what follows.</summary>
    public SceneObject go_Black = null!;

    Action? skip;

    public override void Shown()
    {
        go_Black.On = false;
        Manager.Instance.SetAndroid_Back(btn_Skip);
    }

    public override void Hidden()
    {
        skip = null;
        if (Manager.Living is { } game) game.Del_Android_Back(btn_Skip);
    }

    /// <summary>What leaving does, and whether there is a button for it.</summary>
    public void SetSkip(Action? action, bool button)
    {
        skip = action;
        go_btn_Skip.On = button;
    }

    /// <summary>Who lets go of the button only behind a pause goes on watching: the pause puts the display back as it found it.</summary>
    public void btn_Skip()
    {
        if (!Clock.Held) skip?.Invoke();
    }

    public void FadeOut()
    {
        SetSkip(null, false);
        go_Black.On = true;
    }
}
