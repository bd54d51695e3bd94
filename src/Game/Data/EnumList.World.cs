namespace Nightward.Game;

public static partial class EnumList
{
    /// <summary>In-stage event kinds.</summary>
    public enum EVENTLIST
    {
        None, StageComplete, ItemKey_Heal, ItemKey_Electric, ItemKey_Key, CashBox, NpcOn, NpcOff
    }

    /// <summary>What starts an event.</summary>
    [Agreed]
    public enum EVENTTRIGGER
    {
        Coll, Start, EventKey
    }

    /// <summary>Event actions.</summary>
    [Agreed]
    public enum EVENTTYPE
    {
        Spawn, AnimationPlay
    }

    /// <summary>Who an event concerns.</summary>
    [Agreed]
    public enum EVENTUNIT
    {
        Event = 1, Zombie, Player
    }

    /// <summary>States of a timed stage effect.</summary>
    public enum EVENTSTATE
    {
        Ready, Play, Hit, End
    }

    /// <summary>Orders given to spawned units.</summary>
    [Agreed]
    public enum EVENTORDER
    {
        None, Spawn, Move, Chase
    }

    /// <summary>Keys that stage objects and triggers wait for.</summary>
    public enum TRIGGERITEMKEY
    {
        None, asd1, Electric, KeyNum, Switch
    }

    /// <summary>Interactive stage objects.</summary>
    public enum LIFEOBJTYPE
    {
        Door, MoveBox, HammerFront, HammerDown, HammerUp, Key, KickRight, KickLeft, KickUp
    }

    /// <summary>Block combination kinds.</summary>
    [Agreed]
    public enum COMBINETYPE
    {
        Wall, Obj
    }

    /// <summary>Collision layers.</summary>
    [Agreed]
    public enum COLLTYPE
    {
        Zombie = 8, BG
    }

    /// <summary>Collision test kinds.</summary>
    [Agreed]
    public enum COLLCHECKTPYE
    {
        X, Box
    }

    /// <summary>Link switch of an effect.</summary>
    public enum SWITCH
    {
        On, Off
    }

    /// <summary>Coordinate space.</summary>
    public enum AXISTYPE
    {
        Local, World
    }

    /// <summary>Axes.</summary>
    public enum AXIS
    {
        X, Y, Z
    }
}
