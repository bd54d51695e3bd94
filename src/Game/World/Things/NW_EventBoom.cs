using Nightward.Engine;

namespace Nightward.Game;

/// A trap that goes off when the gunner comes.
public sealed partial class NW_EventBoom : Component
{
    public bool AnimationPlay, ShowReadyFx, ShowHitFx;
    public ClipPlayer? sc_Ani;
    public SceneObject? tm_FxPos;
    public float ReadyFxSpawnDelay;
    public SceneObject? go_ReadFx, go_HitFx;
    public Box? CollCheckBox;
    public Box[] BoxCollderList = [];
    public CheckTimer? CT_CollderHideTime;
    public DeathCollBox[] sc_DeathCollBox = [];
    public IngameEventList? Info_EventList;
    public float PlaySoundTime;
    public Sound.SOUNDMENU PlaySound = Sound.SOUNDMENU.None;
}
