using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds what would make a stage impossible, unfair or broken, and names the line at fault.</summary>
static class StageCheck
{
    const int MostNodes = 16, MostWalls = 9;

    internal static void Run(StagePlan plan, MapCombineCheck map, StageMarks marks, string file, List<ContentError> mistakes)
    {
        void Whole(string reason) => mistakes.Add(new(file, 0, reason));

        // one too many has a line, one too few has none
        void Count(IEnumerable<StageLine> lines, int wanted, string reason)
        {
            if (lines.Count() != wanted) mistakes.Add(lines.ElementAtOrDefault(wanted)?.Error(reason) ?? new(file, 0, reason));
        }

        Count(marks.Starts.Select(s => s.Line), 1, $"a stage has one start, not {marks.Starts.Count}");
        Count(marks.Widths.Select(w => w.Line), 2, "a stage has one line \"width\" with its left and right limit");
        if (!marks.IsChallenge)
        {
            if (marks.Ends.Count == 0) Whole("the stage has no end");
            var stars = marks.Stars.ToLookup(s => s.Star.Rare, s => s.Line);
            if (marks.HasBoss) Count(stars[false], 0, "the boss's timer gives the three normal stars: only the rare one is placed");
            else Count(stars[false], 3, $"a stage has three normal stars, not {stars[false].Count()}");
            Count(stars[true], 1, $"a stage has one rare star, not {stars[true].Count()}");
        }
        if (mistakes.Count > 0) return;
        foreach (var (line, x) in marks.Starts)
            if (x <= plan.Left || x >= plan.Right) mistakes.Add(line.Error("the start lies outside the stage's width"));
        var shows = new Lazy<StageShows>(() => new(map.Object));
        var ways = new StageWays(plan, marks);
        CheckGround(plan, marks, ways, mistakes);
        CheckWays(plan, marks, ways, mistakes);
        if (mistakes.Count == 0) CheckStars(plan, marks, shows, mistakes);
        if (mistakes.Count == 0) CheckLocks(plan, marks, mistakes);
        CheckRooms(plan, marks, mistakes, Whole);
        CheckNodes(map, marks, mistakes);
        CheckLevers(marks, mistakes);
        CheckKeys(marks, shows, mistakes);
    }

    /// <summary>A slip in a name is told once and where it stands, not wherever the right name is waited for.</summary>
    static void CheckKeys(StageMarks marks, Lazy<StageShows> shows, List<ContentError> mistakes)
    {
        var unset = marks.Awaited.Where(IsUnset).DistinctBy(awaited => awaited.Key).ToList();
        var idle = marks.Named.Where(use => !marks.Awaited.Exists(awaited => awaited.Name == use.Name)).ToList();
        var set = marks.Named.Select(use => use.Name).Except(unset.Select(awaited => awaited.Name)).ToList();
        foreach (var (line, name, _) in unset)
            mistakes.Add(idle.Find(use => idle.Count == 1 && unset.Count == 1 || Spelling.Hint(use.Name, [name]) != "") is ({ } slip, var written)
                ? slip.Error($"nothing waits for the key \"{written}\", and nothing sets \"{name}\" of line {line.Number}")
                : line.Error($"nothing sets the key \"{name}\"{Spelling.Hint(name, set)}"));

        bool IsUnset((StageLine Line, string Name, int Key) awaited) =>
            !marks.Written.Exists(w => w.Key == awaited.Key) && !shows.Value.Keys.Contains(awaited.Key);
    }

    static void CheckGround(StagePlan plan, StageMarks marks, StageWays ways, List<ContentError> mistakes)
    {
        foreach (var (line, what, at) in marks.OnGround)
            if (ways.Under(at) < 0) mistakes.Add(line.Error($"there is no ground under {what} at {Num.Text(at.X)} {Num.Text(at.Y)}"));
        foreach (var (line, left, right, y) in marks.Areas)
        {
            int floor = Info.GetFloorNum(y);
            bool stands = Enumerable.Range(0, ways.Places.Count).Any(i => ways.Enters(i, left, right, y) && Info.GetFloorNum(ways.Places[i].Y) == floor);
            bool hangs = plan.Ladders.Exists(l => l.X > left && l.X < right && l.Y < y && l.Z > y)
                || plan.Bars.Exists(b => b.X < right && b.Y > left && b.Z > y && b.Z < y + Info.FloorHeight);
            if (!stands && !hangs) mistakes.Add(line.Error($"the height {Num.Text(y)} belongs to floor {floor}, which has no ground here"));
        }
    }

    static void CheckWays(StagePlan plan, StageMarks marks, StageWays ways, List<ContentError> mistakes)
    {
        int start = ways.Under(marks.Start);
        if (start < 0) return;

        var reached = ways.Reach([start]);
        var ends = new List<int>();
        foreach (var (line, _, left, right, y) in marks.Ends)
        {
            var here = reached.Where(i => ways.Enters(i, left, right, y)).ToList();
            if (here.Count == 0) mistakes.Add(line.Error("the gunner can't get here from the start"));
            ends.AddRange(here);
        }
        if (ends.Count == 0) return;
        var leads = ways.Reach(ends, true);
        foreach (int i in reached)
            if (!leads.Contains(i) && ways.Places[i] is var p)
                mistakes.Add(LineOf(plan, marks, p)
                    .Error($"who stands here, between {Num.Text(p.Left)} and {Num.Text(p.Right)}, can't get to the end any more"));
    }

    /// <summary>A star counts only when he can have it before the stage is over.</summary>
    static void CheckStars(StagePlan plan, StageMarks marks, Lazy<StageShows> shows, List<ContentError> mistakes)
    {
        var ways = new StageWays(plan, marks, marks.Exits);
        int start = ways.Under(marks.Start);
        if (start < 0)
        {
            mistakes.Add(marks.Starts[0].Line.Error("the start lies in the stage's end"));
            return;
        }
        var reached = ways.Reach([start]);
        foreach (var (line, star, at) in marks.Stars)
        {
            if (star != marks.Prize)
            {
                if (!reached.Any(i => ways.Touches(i, at))) mistakes.Add(line.Error($"the {(star.Rare ? "rare " : "")}star can't be reached"));
                else if (reached.Any(i => ways.Teases(i, at)))
                    mistakes.Add(line.Error("the star hangs at his cap, where he seems to touch it: up to 0.45 above the ground he takes it as he runs, from 0.8 on he sees that he has to jump"));
                else if (star.Get<NpcPoint>() && !shows.Value.HandsOver)
                    mistakes.Add(line.Error("no show lets him hand his star over, as things/hand_over does"));
                continue;
            }
            int spots = marks.Spots.Count(s => reached.Any(i => ways.Enters(i, s.Left, s.Right, s.Y)));
            if (shows.Value.Prizes.Count == 0) mistakes.Add(line.Error("no show gives the prize of the timing game"));
            else if (shows.Value.Prizes.Min() > spots)
                mistakes.Add(line.Error($"the prize takes {shows.Value.Prizes.Min()} hits, but he can get to {spots} spots"));
        }
    }

    /// <summary>What opens a gate must be in reach while the gate is closed.</summary>
    static void CheckLocks(StagePlan plan, StageMarks marks, List<ContentError> mistakes)
    {
        var closed = marks.Locks.Where(l => marks.Written.Exists(w => w.Key == l.Key)).ToList();
        for (int opened = -1; closed.Count > 0 && opened != 0;)
        {
            var ways = new StageWays(plan, marks, closed.Select(l => l.Box));
            int start = ways.Under(marks.Start);
            var reached = ways.Reach(start < 0 ? [] : [start]);
            opened = closed.RemoveAll(l =>
                marks.Written.Exists(w => w.Key == l.Key && (w.Where is not var (left, right, y) || reached.Any(i => ways.Enters(i, left, right, y)))));
        }
        foreach (var (line, name, _, _) in closed) mistakes.Add(line.Error($"the gunner can't get to what sets the key \"{name}\" while this is closed"));
    }

    /// <summary>The hammer strikes the nearest zombie first, and the lever only when there is none.</summary>
    static void CheckLevers(StageMarks marks, List<ContentError> mistakes)
    {
        const float Beside = 1.2f, Around = 2.5f;
        foreach (var (line, at, keys) in marks.Levers)
            if (marks.Crowd.Exists(zombie => Info.GetFloorNum(zombie.At.Y) == Info.GetFloorNum(at.Y)
                && MathF.Abs(zombie.At.X - at.X) < (zombie.Comes && !Array.Exists(keys, k => k.EventKeyNum == zombie.Key) ? Around : Beside) - 0.01f))
                mistakes.Add(line.Error($"a crowd takes the blows that are meant for this lever: keep it {Num.Text(Beside)} away from who stands there, and {Num.Text(Around)} from who comes before it is struck"));
    }

    static StageLine LineOf(StagePlan plan, StageMarks marks, StageWays.Place place)
    {
        int box = plan.Boxes.FindIndex(b => b.Top == place.Y && b.Left < place.Right && b.Right > place.Left);
        return box < 0 ? marks.Starts[0].Line : marks.Boxes[box];
    }

    /// <summary>Walls that separate rooms: the search for them gives up after ten a floor, and the last one closes the stage.</summary>
    static void CheckRooms(StagePlan plan, StageMarks marks, List<ContentError> mistakes, Action<string> whole)
    {
        var boxes = marks.Boxes.Zip(plan.Boxes, (line, box) => (Line: line, Box: box)).Concat(marks.Gates).OrderBy(b => b.Box.Left).ToList();
        for (int floor = 0; floor < 6; floor++)
        {
            float low = floor * Info.FloorHeight, last = float.MinValue;
            var walls = boxes.FindAll(b => b.Box.Bottom <= low && b.Box.Top > low + 0.9f);
            int count = 0;
            foreach (var (line, box) in walls)
            {
                // a face right behind another one begins no room
                if (box.Left < last + 0.5f || box.Right >= plan.Right) continue;
                last = box.Left;
                if (++count == MostWalls + 1) mistakes.Add(line.Error($"floor {floor} has more than {MostWalls} walls that separate rooms"));
            }
            if (!walls.Exists(w => w.Box.Right >= plan.Right - 0.5f))
                whole($"nothing closes floor {floor} at the right end: put a \"solid\" there from -0.1 to 9");
        }
    }

    static void CheckNodes(MapCombineCheck map, StageMarks marks, List<ContentError> mistakes)
    {
        map.OnNaviObj_Init();
        var nodes = map.sc_NaviObj_List;
        if (nodes.Count == 0) return;
        if (nodes.Count > MostNodes) mistakes.Add(marks.Nodes[MostNodes].Error($"a stage has at most {MostNodes} nodes, not {nodes.Count}"));
        foreach (var node in nodes)
            for (int i = 0; i < node.Dir_Array.Count; i++)
                if (node.Dist[i] >= NaviObj.Nothing) mistakes.Add(marks.Nodes[node.NaviNum].Error($"nothing answers the node's way {node.Dir_Array[i]}"));
                else if (node.NextNaviNum.IndexOf(node.NextNaviNum[i]) < i)
                    mistakes.Add(marks.Nodes[node.NaviNum].Error("two ways of the node lead to the same neighbour"));
        var reached = new HashSet<int> { 0 };
        var open = new Queue<int>(reached);
        while (open.TryDequeue(out int at))
            for (int i = 0; i < nodes[at].Dir_Array.Count; i++)
                if (nodes[at].Dist[i] < NaviObj.Nothing && reached.Add(nodes[at].NextNaviNum[i])) open.Enqueue(nodes[at].NextNaviNum[i]);
        foreach (var (line, _, left, right, y) in marks.Ends)
        {
            int floor = Info.GetFloorNum(y);
            Vector3 end = new((left + right) / 2, y, 0);
            var nearest = nodes.Where(n => n.FloorNum == floor).MinBy(n => Vector3.Distance(n.MyPos, end));
            if (!nearest || !reached.Contains(nearest.NaviNum))
                mistakes.Add(line.Error("no nodes lead here from node 0: units that look for their way get stuck"));
        }
    }
}
