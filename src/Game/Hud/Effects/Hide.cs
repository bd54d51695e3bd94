using Nightward.Engine;

namespace Nightward.Game;

/// Hides its object after a time.
public sealed partial class Hide : Component
{
    public bool bDestroy, bTime;
    public bool bStart = true;
    public bool bRealTime, bPhone;
    public float HideTime = 5;
    [NotAuthored] public float currentTime;
    /// Copied to the place where the object is hidden.
    public SceneObject? go_Hide_SpawnObj;

    public void SetActive(bool state) { }
    public void HidePhone() { }
}
