using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Finds what would make a stage impossible, unfair or broken, and names the line at fault.
static class StageCheck
{
    const int MostNodes = 16;

    internal static void Run(StagePlan plan, MapCombineCheck map, StageMarks marks, string file, List<ContentError> mistakes)
    {
        void Whole(string reason) => mistakes.Add(new(file, 0, reason));

        if (marks.Starts.Count != 1) Whole($"a stage has one start, not {marks.Starts.Count}");
        if (marks.Widths.Count != 2) Whole("a stage has one line \"width\" with its left and right limit");
        if (marks.Ends.Count == 0 && !marks.IsChallenge) Whole("the stage has no end");
        int rare = marks.Stars.Count(s => s.Star.Rare), normal = marks.Stars.Count - rare;
        if ((normal != 3 || rare != 1) && !marks.IsChallenge) Whole($"a stage has three normal stars and a rare one, not {normal} and {rare}");
        if (mistakes.Count > 0) return;

        foreach (var (line, x) in marks.Starts)
            if (x < plan.Left || x > plan.Right) mistakes.Add(line.Error("the start lies outside the stage's width"));
        CheckWays(plan, marks, mistakes);
        if (mistakes.Count == 0) CheckLocks(plan, marks, mistakes);
        CheckRooms(plan, marks, Whole);
        CheckNodes(map, marks, mistakes, Whole);
        foreach (var (line, name, key) in marks.Awaited)
            if (key >= 100 && !marks.Written.Exists(w => w.Key == key)) mistakes.Add(line.Error($"nothing sets the key \"{name}\""));
    }

    static void CheckWays(StagePlan plan, StageMarks marks, List<ContentError> mistakes)
    {
        var ways = new StageWays(plan, marks);
        foreach (var (line, what, at) in marks.OnGround)
            if (ways.Under(at) < 0) mistakes.Add(line.Error($"there is no ground under {what} at {Num.Text(at.X)} {Num.Text(at.Y)}"));
        int start = ways.Under(marks.Start);
        if (start < 0) return;

        var reached = ways.Reach([start]);
        var ends = new List<int>();
        foreach (var (line, left, right, y) in marks.Ends)
        {
            var here = reached.Where(i => ways.Enters(i, left, right, y)).ToList();
            if (here.Count == 0) mistakes.Add(line.Error("the gunner can't get here from the start"));
            ends.AddRange(here);
        }
        foreach (var (line, star, at) in marks.Stars)
            if (!reached.Any(i => ways.Touches(i, at))) mistakes.Add(line.Error($"the {(star.Rare ? "rare " : "")}star can't be reached"));
        if (ends.Count == 0) return;
        var leads = ways.Reach(ends, true);
        foreach (int i in reached)
            if (!leads.Contains(i) && ways.Places[i] is var p)
                mistakes.Add(LineOf(plan, marks, p).Error($"who stands here, between {Num.Text(p.Left)} and {Num.Text(p.Right)}, can't get to the end any more"));
    }

    /// What opens a gate must be in reach while the gate is closed.
    static void CheckLocks(StagePlan plan, StageMarks marks, List<ContentError> mistakes)
    {
        var closed = marks.Locks.Where(l => marks.Written.Exists(w => w.Key == l.Key)).ToList();
        for (int opened = -1; closed.Count > 0 && opened != 0;)
        {
            var ways = new StageWays(plan, marks, closed.Select(l => l.Box));
            int start = ways.Under(marks.Start);
            var reached = ways.Reach(start < 0 ? [] : [start]);
            opened = closed.RemoveAll(l => marks.Written.Exists(w => w.Key == l.Key && (w.Where is not var (left, right, y) || reached.Any(i => ways.Enters(i, left, right, y)))));
        }
        foreach (var (line, name, _, _) in closed) mistakes.Add(line.Error($"the gunner can't get to what sets the key \"{name}\" while this is closed"));
    }

    static StageLine LineOf(StagePlan plan, StageMarks marks, StageWays.Place place)
    {
        int box = plan.Boxes.FindIndex(b => b.Top == place.Y && b.Left < place.Right && b.Right > place.Left);
        return box < 0 ? marks.Starts[0].Line : marks.Boxes[box];
    }

    /// Walls that separate rooms: ten a floor at most, and the last one closes the stage.
    static void CheckRooms(StagePlan plan, StageMarks marks, Action<string> whole)
    {
        for (int floor = 0; floor < 6; floor++)
        {
            float low = floor * Info.FloorHeight;
            var walls = plan.Boxes.Concat(marks.Gates).Where(b => b.Bottom <= low && b.Top > low + 0.9f).ToList();
            if (walls.Count(w => w.Right < plan.Right) > 9) whole($"floor {floor} has more than 9 walls that separate rooms");
            if (!walls.Any(w => w.Right >= plan.Right - 0.5f)) whole($"nothing closes floor {floor} at the right end: put a \"solid\" there from -0.1 to 9");
        }
    }

    static void CheckNodes(MapCombineCheck map, StageMarks marks, List<ContentError> mistakes, Action<string> whole)
    {
        map.OnNaviObj_Init();
        var nodes = map.sc_NaviObj_List;
        if (nodes.Count == 0) return;
        if (nodes.Count > MostNodes) whole($"a stage has at most {MostNodes} nodes, not {nodes.Count}");
        foreach (var node in nodes)
            for (int i = 0; i < node.Dir_Array.Count; i++)
                if (node.Dist[i] >= NaviObj.Nothing) mistakes.Add(marks.Nodes[node.NaviNum].Error($"nothing answers the node's way {node.Dir_Array[i]}"));
                else if (node.NextNaviNum.IndexOf(node.NextNaviNum[i]) < i) mistakes.Add(marks.Nodes[node.NaviNum].Error("two ways of the node lead to the same neighbour"));
        var reached = new HashSet<int> { 0 };
        var open = new Queue<int>(reached);
        while (open.TryDequeue(out int at))
            for (int i = 0; i < nodes[at].Dir_Array.Count; i++)
                if (nodes[at].Dist[i] < NaviObj.Nothing && reached.Add(nodes[at].NextNaviNum[i])) open.Enqueue(nodes[at].NextNaviNum[i]);
        foreach (var (line, left, right, y) in marks.Ends)
        {
            int floor = Info.GetFloorNum(y);
            Vector3 end = new((left + right) / 2, y, 0);
            var nearest = nodes.Where(n => n.FloorNum == floor).MinBy(n => Vector3.Distance(n.MyPos, end));
            if (nearest is null || !reached.Contains(nearest.NaviNum)) mistakes.Add(line.Error("no nodes lead here from node 0: units that look for their way get stuck"));
        }
    }
}
