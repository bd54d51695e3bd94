using System.Numerics;

namespace Nightward.Game;

/// What the checks of a stage need to know, each with the line that wrote it.
sealed class StageMarks
{
    internal readonly List<(StageLine Line, float X)> Starts = [], Widths = [];
    internal readonly List<(StageLine Line, float Left, float Right, float Y)> Ends = [];
    internal readonly List<(StageLine Line, Star Star, Vector2 At)> Stars = [];

    /// What must stand on something.
    internal readonly List<(StageLine Line, string What, Vector2 At)> OnGround = [];

    /// What only works for units of its own floor, and the spots of the timing game.
    internal readonly List<(StageLine Line, float Left, float Right, float Y)> Areas = [], Spots = [];

    /// The rectangles of the ends: nobody gets past them.
    internal readonly List<StageBox> Exits = [];

    /// The star that the timing game gives.
    internal Star? Prize;

    /// The line of each box of the plan, in its order.
    internal readonly List<StageLine> Boxes = [];

    /// Closed ways that the gunner can open.
    internal readonly List<(StageLine Line, StageBox Box)> Gates = [];

    /// Platforms: where each begins and ends its way.
    internal readonly List<(StageBox From, StageBox To)> Platforms = [];

    /// Where the companion has to build her ladder.
    internal readonly List<Vector2> Ledges = [];

    /// Gates that a key opens.
    internal readonly List<(StageLine Line, string Name, int Key, StageBox Box)> Locks = [];

    /// Keys that something sets: where the gunner does it, or none when it happens without him. Then keys that open something.
    internal readonly List<(int Key, (float Left, float Right, float Y)? Where)> Written = [];
    internal readonly List<(StageLine Line, string Name, int Key)> Awaited = [];

    /// Levers, with the keys that they turn over.
    internal readonly List<(StageLine Line, Vector2 At, EventKey_Check[] Keys)> Levers = [];

    /// Where zombies stand, or come; those who wait for a key have its number.
    internal readonly List<(Vector2 At, bool Comes, int Key)> Crowd = [];

    /// Of each node, in the order of their numbers.
    internal readonly List<StageLine> Nodes = [];

    internal Vector2 Start;

    /// One room without stars and end.
    internal bool IsChallenge;

    /// Somebody comes whose timer gives the normal stars.
    internal bool HasBoss;
}
