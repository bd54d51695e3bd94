using Nightward.Engine;

namespace Nightward.Game;

/// Hides its object after a time, or ends it.
public sealed class Hide : Component
{
    public bool bDestroy, bTime;
    /// Hidden from the start.
    public bool bStart = true;
    public bool bRealTime, bPhone;
    public float HideTime = 5;
    [NotAuthored] public float currentTime;
    /// Copied to the place where the object is hidden.
    public SceneObject? go_Hide_SpawnObj;

    public override void Created()
    {
        if (bPhone) SetActive(false);
        if (bStart) SetActive(false);
    }

    public override void Shown() => currentTime = 0;

    public override void Step()
    {
        if (!bTime) return;
        currentTime += bRealTime ? Clock.RealDelta : Clock.Delta;
        if (currentTime <= HideTime) return;
        currentTime = 0;
        if (bDestroy) Object.Destroy();
        else SetActive(false);
    }

    public void SetActive(bool state)
    {
        if (go_Hide_SpawnObj) go_Hide_SpawnObj.Copy(Object.Position).On = true;
        Object.On = state;
    }

    public void HidePhone()
    {
        if (bPhone) SetActive(false);
    }
}
