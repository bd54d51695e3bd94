using Nightward.Engine;

namespace Nightward.Game;

/// Plays one show at a time.
public sealed partial class ShowPlay : Component
{
    public enum ANITYPE { Legacy, Humanoid, None = 10 }

    public ANITYPE AnimationType;
    public ClipPlayer? Ani_Legacy;
    public UnitAnimation? Ani_Humanoid;
    [NotAuthored] public SceneObject? tm_Target;
    public SceneObject? Tm;
    [NotAuthored] public Info_ShowInfo? ShowData;
    [NotAuthored] public float PlayTime;
    [NotAuthored] public bool bShowPlay;
    public bool bEnable = true;

    public void OnShowPlay(Info_ShowInfo? show) => OnShowPlay(show, null);
    public void OnShowPlay(Info_ShowInfo? show, SceneObject? target) { }
    public void ShowStop(bool init) { }
    public void PlayReset() { }
    public SceneObject? GetTm(EnumList.TARGETTPYE type) => throw new NotImplementedException();
    public SceneObject? GetGo(EnumList.TARGETTPYE type) => throw new NotImplementedException();
    public void AnimationLayerActive(int layer, bool on) { }
    public void AnimationStop() { }
}
