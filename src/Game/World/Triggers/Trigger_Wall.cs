using Nightward.Engine;

namespace Nightward.Game;

/// A wall that stands until a story event key opens it.
public sealed partial class Trigger_Wall : Component
{
    public EnumList.SPEECHBUBBLETYPE SpeechBubble_Type;
    public EnumList.TALK Talk_Type = EnumList.TALK.Help;
    public Box? SpeechArea, Coll_WallBox;
    public SceneObject? tm_ShowTarget;
    public EnumList.EVENTSTATE ShowTargetState;
    public int EventKeyNum;

    public void OnSpeechTiemr() { }
}
