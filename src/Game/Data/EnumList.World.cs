namespace Nightward.Game;

public static partial class EnumList
{
    /// In-stage event kinds.
    public enum EVENTLIST
    {
        None, StageComplete, ItemKey_Heal, ItemKey_Electric, ItemKey_Key, CashBox, NpcOn, NpcOff
    }

    /// What starts an event.
    public enum EVENTTRIGGER
    {
        Coll, Start, EventKey
    }

    /// Event actions.
    public enum EVENTTYPE
    {
        Spawn, AnimationPlay
    }

    /// Who an event concerns.
    public enum EVENTUNIT
    {
        Event = 1, Zombie, Player
    }

    /// States of a timed stage effect.
    public enum EVENTSTATE
    {
        Ready, Play, Hit, End
    }

    /// Orders given to spawned units.
    public enum EVENTORDER
    {
        None, Spawn, Move, Chase
    }

    /// Keys that stage objects and triggers wait for.
    public enum TRIGGERITEMKEY
    {
        None, asd1, Electric, KeyNum, Switch
    }

    /// Interactive stage objects.
    public enum LIFEOBJTYPE
    {
        Door, MoveBox, HammerFront, HammerDown, HammerUp, Key, KickRight, KickLeft, KickUp
    }

    /// Block combination kinds.
    public enum COMBINETYPE
    {
        Wall, Obj
    }

    /// Collision layers.
    public enum COLLTYPE
    {
        Zombie = 8, BG
    }

    /// Collision test kinds.
    public enum COLLCHECKTPYE
    {
        X, Box
    }

    /// Link switch of an effect.
    public enum SWITCH
    {
        On, Off
    }

    /// Coordinate space.
    public enum AXISTYPE
    {
        Local, World
    }

    /// Axes.
    public enum AXIS
    {
        X, Y, Z
    }
}
