using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Hides its object after a time, or ends it.</summary>
public sealed class Hide : Component
{
    public bool bDestroy, bTime;
    /// <summary>Hidden from the start.</summary>
    public bool bStart = true;
    public bool bRealTime, bPhone;
    public float HideTime = 5;
    [NotAuthored] public float currentTime;
    /// <summary>Copied to the place where the object is hidden.</summary>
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

    [Agreed]
    public void HidePhone()
    {
        if (bPhone) SetActive(false);
    }
}
