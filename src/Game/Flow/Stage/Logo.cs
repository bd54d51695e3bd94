using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The banner that ends a stage with a scene of its own. It closes by itself, or when it is tapped.</summary>
public sealed class Logo : Component
{
    const float ShownSeconds = 2.5f;

    public SceneObject[] go_Logo = [];
    [NotAuthored] public float AlphaTime;

    public override void Shown() => AlphaTime = 0;

    public override void Step()
    {
        AlphaTime += Clock.Delta;
        if (AlphaTime > ShownSeconds) btn_LogoClose();
    }

    public void Show_Logo(int _n)
    {
        Object.On = true;
        Info.SceneObjectArray_Active(_n, go_Logo);
    }

    public void Logo_Hide()
    {
        Info.SceneObjectArray_Active(-1, go_Logo);
        Object.On = false;
    }

    public void btn_LogoClose()
    {
        Logo_Hide();
        Manager.Instance.StageComplete(0);
    }
}
