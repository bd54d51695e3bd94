using Nightward.Engine;

namespace Nightward.Game;

/// Scenery that pushed boxes break.
public sealed partial class DistObj_AniPlay : Component
{
    public enum CHECKTYPE { PushObj }

    public CHECKTYPE CheckType;
    public EnumList.DIR Dir = EnumList.DIR.Right;
    public SceneObject[] tm_DamageLength = [];
    public SceneObject? tm_Wall;
    public ClipPlayer sc_Animation = null!;
    public string AniName_Idle = "idle01", AniName_Action = "action01";
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? show_Death;
    public bool DeathHide;
}
