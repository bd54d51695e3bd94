using System.Numerics;

namespace Nightward.Game;

/// <summary>What the checks of a stage need to know, each with the line that wrote it.</summary>
sealed class StageMarks
{
    internal readonly List<(StageLine Line, float X)> Starts = [], Widths = [];
    internal readonly List<(StageLine Line, StageEnd End, float Left, float Right, float Y)> Ends = [];
    internal readonly List<(StageLine Line, Star Star, Vector2 At)> Stars = [];

    /// <summary>What must stand on something.</summary>
    internal readonly List<(StageLine Line, string What, Vector2 At)> OnGround = [];

    /// <summary>What only works for units of its own floor, and the spots of the timing game.</summary>
    internal readonly List<(StageLine Line, float Left, float Right, float Y)> Areas = [], Spots = [];

    /// <summary>The rectangles of the ends: nobody gets past them.</summary>
    internal readonly List<StageBox> Exits = [];

    /// <summary>The star that the timing game gives.</summary>
    internal Star? Prize;

    /// <summary>The line of each box of the plan, in its order.</summary>
    internal readonly List<StageLine> Boxes = [];

    /// <summary>Closed ways that the gunner can open.</summary>
    internal readonly List<(StageLine Line, StageBox Box)> Gates = [];

    /// <summary>Platforms: where each begins and ends its way.</summary>
    internal readonly List<(StageBox From, StageBox To)> Platforms = [];

    /// <summary>Where the companion has to build her ladder.</summary>
    internal readonly List<Vector2> Ledges = [];

    /// <summary>Gates that a key opens.</summary>
    internal readonly List<(StageLine Line, string Name, int Key, StageBox Box)> Locks = [];

    /// <summary>Gates that shut with one key and open with another.</summary>
    internal readonly List<(int Shut, int Open, StageBox Box)> Traps = [];

    /// <summary>Keys that something sets: where the gunner does it, or none when it happens without him. Then keys that open something.</summary>
    internal readonly List<(int Key, (float Left, float Right, float Y)? Where)> Written = [];
    internal readonly List<(StageLine Line, string Name, int Key)> Awaited = [];

    /// <summary>Every place where a key stands by its name.</summary>
    internal readonly List<(StageLine Line, string Name)> Named = [];

    /// <summary>Levers, with the keys that they turn over.</summary>
    internal readonly List<(StageLine Line, Vector2 At, EventKey_Check[] Keys)> Levers = [];

    /// <summary>Where zombies stand, or come; those who wait for a key have its number.</summary>
    internal readonly List<(Vector2 At, bool Comes, int Key)> Crowd = [];

    /// <summary>Of each node, in the order of their numbers.</summary>
    internal readonly List<StageLine> Nodes = [];

    internal Vector2 Start;

    /// <summary>One room without stars and end.</summary>
    internal bool IsChallenge;

    /// <summary>Somebody comes whose timer gives the normal stars.</summary>
    internal bool HasBoss;
}
