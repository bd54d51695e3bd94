using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Things that the gunner works, breaks, pushes or rides, and plain scenery.</summary>
sealed partial class StageLoader
{
    /// <summary>In the longest frame a platform gets no higher than the gunner's rays for the floor begin.</summary>
    const float FastestRise = 2.8f;

    readonly List<(PushObj Box, float Left, float Right)> lanes = [];
    readonly List<LifeObj> locked = [];

    /// <summary>An obstacle: "door x height look". The look brings its model, shows and boxes.</summary>
    void Door(StageLine line)
    {
        bool join = line.Flag("join");
        float x = line.X("a place"), y = line.Y();
        var door = Copy<LifeObj>(line, line.Text("a look"), x, y);
        door.BlockCombine = join;
        string? key = line.Take("key");
        if (key != null)
        {
            door.ShowTriggerItem = true;
            door.ItemType = (EnumList.TRIGGERITEMKEY)Await(line, key).EventKeyNum;
        }
        if (line.Take("block") is { } block)
        {
            var parts = block.Split(',');
            if (parts.Length != 3) throw line.Error("block= takes left, right and height, such as 46,46.3,1.25");
            float left = line.ToNumber(parts[0]), right = line.ToNumber(parts[1]);
            door.go_HideColl = [BoxOn(door.Object, "go_HideColl", left, right, y - 0.1f, y + line.ToNumber(parts[2]), "BG_COLL").Object];
        }
        Fill(line, door, ("icon", "IconType"), ("idle", "Show_Idle"), ("hit", "Show_Damage"), ("open", "Show_Death"));
        if (door.Hp < 1) throw line.Error("a door takes one blow at least");
        if (door.ShowTriggerItem && key is null) throw line.Error("blows do nothing to this door: it needs key=, what unlocks it");
        if (key != null && door.Type != EnumList.LIFEOBJTYPE.Key) throw line.Error("this door has no lock for a key: a Gate has");
        foreach (var piece in door.go_HideColl)
            if (piece.Get<Box>() is { } box) Gate(line, box, key, (int)door.ItemType);
        if (key != null) locked.Add(door);
        if (key != null && door.go_HideColl is [var bars, ..] && bars.Get<Box>() is { } closed) later.Add((line, () => FenceIn(door.Object, closed)));
        if (join && !marks.Gates.Any(g => g.Line == line && x >= g.Box.Left - 0.11f && x <= g.Box.Left + 0.41f))
            throw line.Error("a door that joins rooms stands between 0.1 left and 0.4 right of the left side of what blocks the way");
        marks.OnGround.Add((line, "the door", new(x, y)));
    }

    void PutSwitch(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        // awake, for the camera shows it from a gate far away
        var lever = Copy<Trigger_EventKey>(line, line.More ? line.Text("a look") : "Switch", x, y, true);
        lever.Type = EnumList.TRIGGERITEMKEY.Switch;
        (lever.EventKeyNum, lever.EventKeyValue) = KeyList(line);
        if (lever.EventKeyNum.Length == 0) throw line.Error("a switch needs keys=, what it toggles");
        if (lever.Get<EventKey_PlayShow>() is { } look) look.EventKey = lever.EventKeyNum[0];
        Fill(line, lever);
        later.Add((line, () => LayCables(lever, new(x, y))));
        Sets(lever.EventKeyNum, [.. lever.EventKeyNum.Select(_ => true)], (x - 0.4f, x + 0.4f, y));
        marks.OnGround.Add((line, "the switch", new(x, y)));
        marks.Levers.Add((line, new(x, y), lever.EventKeyNum));
    }

    void LayCables(Trigger_EventKey lever, Vector2 foot)
    {
        foreach (var (_, _, key, box) in marks.Locks)
            if (Array.Exists(lever.EventKeyNum, k => k.EventKeyNum == key))
                Plan.Cables.Add((new((box.Left + box.Right) / 2, Info.GetFloorNum(box.Bottom + 0.2f) * Info.FloorHeight), foot, key));
    }

    /// <summary>A key that lies about: he sees where from the gate, and from there which gate it is for.</summary>
    void PutKey(StageLine line, string look, Trigger_EventKey area)
    {
        Vector3 at = area.Object.Position;
        int number = area.EventKeyNum[0].EventKeyNum;
        Copy<EventKey_PlayShow>(line, look, at.X, at.Y).EventKey = new() { EventKeyNum = number };
        later.Add((line, () =>
        {
            foreach (var gate in locked)
                if ((int)gate.ItemType == number) Plan.Trails.Add((gate, new(at.X, at.Y)));
        }
        ));
    }

    /// <summary>Stands until its key is set; with shut= only from that key on.</summary>
    void Wall(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var wall = Copy<Trigger_Wall>(line, line.More ? line.Text("a look") : "Wall", x, y, true);
        string name = line.Take("key") ?? throw line.Error("a wall needs key=, what opens it");
        var key = Await(line, name);
        wall.EventKeyNum = key.EventKeyNum;
        wall.ShowTargetState = EnumList.EVENTSTATE.End;
        if (wall.Get<EventKey_PlayShow>() is { } look) look.EventKey = key;
        bool shuts = line.Take("shut") is { } trap && Shut(wall, Await(line, trap));
        if (line.Take("pan") is { } target)
        {
            var parts = target.Split(',');
            if (parts.Length != 2) throw line.Error("pan= takes a place and a height, such as 30,@1");
            wall.tm_ShowTarget = Anchor(Root, "tm_ShowTarget", line.ToNumber(parts[0]), line.ToHeight(parts[1]));
            wall.ShowTargetState = EnumList.EVENTSTATE.Ready;
        }
        Fill(line, wall);
        if (wall.Coll_WallBox is { } box)
        {
            if (shuts) marks.Traps.Add((wall.ShutKeyNum, wall.EventKeyNum, Outline(box)));
            else Gate(line, box, name, key.EventKeyNum);
            later.Add((line, () =>
            {
                FenceIn(wall.Object, box);
                StandAside(wall);
            }
            ));
        }
        marks.OnGround.Add((line, "the wall", new(x, y)));
    }

    static bool Shut(Trigger_Wall wall, EventKey_Check key)
    {
        wall.ShutKeyNum = key.EventKeyNum;
        var fall = wall.Object.Add<EventKey_PlayShow>();
        (fall.EventKey, fall.sc_ShowPlay) = (key, wall.Object.Get<ShowPlay>());
        (fall.True_Show, fall.False_Show) = (Content.Asset<Info_ShowInfo>("shows/things/gate_down"), Content.Asset<Info_ShowInfo>("shows/things/gate_waits"));
        return true;
    }

    /// <summary>The companion's ladder is higher than a gate: a fence closes what is open above it.</summary>
    void FenceIn(SceneObject gate, Box box)
    {
        const float Lintel = 1.44f, Highest = 3.3f;
        Vector3 at = gate.Position;
        float top = MathF.Min(new SceneryOutline(Plan).CeilingAbove(at.X, at.Y + 1) - at.Y, Highest);
        if (top < Lintel + 0.2f) return;
        (box.Center, box.Size) = (box.Center with { Y = top / 2 - 0.025f }, box.Size with { Y = top + 0.05f });
        var fence = Anchor(gate.Find("Frame") ?? gate, "Fence", 0, Lintel);
        fence.LocalScale = new(1, (top - Lintel) / (Highest - Lintel), 1);
        fence.Add<Model>().Mesh = "gate_fence";
    }

    /// <summary>At both ends of an arena a gate's bars stand behind who fights there: the post that is near the viewer lies outside.</summary>
    void StandAside(Trigger_Wall gate)
    {
        const float Aside = 0.44f, Across = -116;
        int trap = marks.Traps.FindIndex(t => t.Open == gate.EventKeyNum);
        if (trap < 0 || gate.Object.Find("Look") is not { } look || look.Find("Frame") is not { } frame) return;
        float inside = gate.ShutKeyNum == 0 ? marks.Traps[trap].Box.Left : marks.Written.Find(w => w.Key == gate.ShutKeyNum && w.Where is not null).Where?.Left ?? 0;
        if (inside < gate.Tm.Position.X) look.LocalPosition = new(Aside, 0, 0);
        else frame.LocalRotation = Turn.Degrees(0, Across, 0);
    }

    void Gate(StageLine line, Box box, string? key, int number)
    {
        var gate = Outline(box);
        marks.Gates.Add((line, gate));
        if (key != null) marks.Locks.Add((line, key, number, gate));
    }

    static StageBox Outline(Box box) => new(StageBox.Kind.Wall, box.WorldLow.X, box.WorldHigh.X, box.WorldLow.Y, box.WorldHigh.Y);

    /// <summary>A box to push between two stoppers: "push x height look stops=left,right".</summary>
    void Push(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var stops = (line.Take("stops") ?? throw line.Error("push needs stops=, the ends of its lane such as 20,26")).Split(',');
        if (stops.Length != 2) throw line.Error("stops= takes two places such as 20,26");
        var push = Copy<PushObj>(line, line.More ? line.Text("a look") : "Crate_Push", x, y + 0.1f, true);
        float left = line.ToNumber(stops[0]), right = line.ToNumber(stops[1]);
        if (left >= x || right <= x) throw line.Error("the box stands outside its lane");
        Stopper(left - 0.1f, y);
        Stopper(right, y);
        if (line.Take("key") is { } key)
        {
            push.EventKeyActive = true;
            push.ActiveTure_EventKey = Await(line, key).EventKeyNum;
        }
        Fill(line, push);
        lanes.Add((push, left, right));
        marks.OnGround.Add((line, "the box", new(x, y)));
    }

    /// <summary>Only the box meets it: for who walks there it's no step.</summary>
    void Stopper(float left, float y) => BoxOn(Root, "Stop", left, left + 0.1f, y - 0.05f, y + 0.1f, "BG_COLL_PUSH").Object.Layer = Layers.Number("Default");

    /// <summary>Scenery that a pushed box breaks along a stretch: "pushbreak left right height look from=left".</summary>
    void PushBreak(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y();
        bool fromRight = line.Take("from") == "right";
        var piece = Copy<DistObj_AniPlay>(line, line.Text("a look"), fromRight ? left : right, y, true);
        piece.Dir = fromRight ? EnumList.DIR.Left : EnumList.DIR.Right;
        float start = fromRight ? right : left, end = fromRight ? left : right;
        piece.tm_DamageLength = [Anchor(Root, "tm_DamageLength@0", start, y), Anchor(Root, "tm_DamageLength@1", end, y)];
        Fill(line, piece, ("show", "show_Death"));
        if (left >= right) throw line.Error("the left end isn't left of the right end");
        if (piece.tm_Wall is { } wall && wall.Get<Box>() is { } box) Gate(line, box, null, 0);
        later.Add((line, CheckLane));

        // what counts is the right side of the box, whichever way it goes
        void CheckLane()
        {
            if (!lanes.Exists(l => Info.GetFloorNum(l.Box.Tm.Position.Y) == Info.GetFloorNum(y)
                && (fromRight ? l.Box.Tm.Position.X > start && l.Left + l.Box.CollBox.Size.X < end : l.Box.Tm.Position.X < start && l.Right > end)))
                throw line.Error($"no box can be pushed through here from the {(fromRight ? "right" : "left")}");
        }
    }

    /// <summary>Carries the gunner there and back: "platform left right height to=x,height time=4".</summary>
    void Platform(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y(), x = (left + right) / 2;
        var to = (line.Take("to") ?? throw line.Error("platform needs to=, where it goes such as 30,@1")).Split(',');
        if (to.Length != 2) throw line.Error("to= takes a place and a height, such as 30,@1");
        var o = PutAwake(line, "Platform", x, y);
        if (line.Take("look") is { } look) Row(line, look, o, right - left);
        var way = o.Add<PlatformWay>();
        way.To = new(line.ToNumber(to[0]), line.ToHeight(to[1]), 0);
        way.Seconds = line.Seconds("time", 4);
        way.Rest = line.Seconds("rest", 1);
        if (way.Seconds <= 0 || way.Rest < 0) throw line.Error("a platform takes some time=, and no rest= below 0");
        // halfway it is half as fast again as in the mean
        float least = 1.5f * MathF.Abs(way.To.Y - y) / FastestRise;
        if (way.Seconds < least) line.Doubt($"on a slow machine it rises through its rider: time={Num.Text(MathF.Ceiling(least * 10) / 10)} is the least");
        BoxOn(o, "Slab", left, right, y - 0.15f, y, "BG_COLL");
        var link = Anchor(o, "Link", 0, 0).Add<Trigger_Link>();
        // his left side has to be in it
        link.Coll_TriggerArea = AreaBox(link.Object, left - 0.1f, right, 0.3f);
        link.tm_Center = o;
        link.FloorNum = Info.GetFloorNum(y);
        Fill(line, link);
        float half = (right - left) / 2;
        marks.Platforms.Add((new(StageBox.Kind.Floor, left, right, y - 0.15f, y),
            new(StageBox.Kind.Floor, way.To.X - half, way.To.X + half, way.To.Y - 0.15f, way.To.Y)));
    }

    /// <summary>Models one unit long side by side, stretched a little so that they end where the thing ends.</summary>
    static void Row(StageLine line, string look, SceneObject parent, float length, float piece = 1)
    {
        if (!Content.Exists(Things + look + ".xml") || Content.Template(Things + look) is not { } template) throw NoThing(line, look);
        int count = Math.Max((int)MathF.Round(length / piece), 1);
        for (int i = 0; i < count; i++)
        {
            var model = template.Copy(parent);
            model.LocalPosition = new(((i + 0.5f) / count - 0.5f) * length, 0, 0);
            model.LocalScale = new(length / count, 1, 1);
        }
    }

    void Boom(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var boom = Copy<NW_EventBoom>(line, line.Text("a look"), x, y);
        Fill(line, boom, ("timer", "CT_CollderHideTime"), ("events", "Info_EventList"), ("sound", "PlaySound"));
        if (boom.CT_CollderHideTime is not { } times || times.TimeList.Length < Math.Max(boom.BoxCollderList.Length, 1))
            throw line.Error("the trap needs a timer with a time for each of its boxes, and one at least");
        marks.Areas.Add((line, x - 0.3f, x + 0.3f, y));
        if (times.CameraShakePower.Length < times.CameraShakeTimeList.Length) throw line.Error("the trap's timer has more shakes than strengths");
    }

    void CashBox(StageLine line)
    {
        var box = Copy<Trigger_CashBox>(line, line.Take("look") ?? "CashBox", line.X("a place"), line.Y());
        map.CashBoxList.Add(box);
        Fill(line, box);
    }

    void Timing(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        Fill(line, Copy<MiniGame_Timing_Obj>(line, line.Take("look") ?? "Timing", x, y), ("group", "ShowNum"));
        marks.Spots.Add((line, x - 0.3f, x + 0.3f, y));
    }

    void Checkpoint(StageLine line)
    {
        var (mark, box) = Area<Trigger_Resurrection>(line, true);
        Info.GetAreaPos(box, mark.Object, out mark.StartPos, out mark.EndPos);
        mark.tm_UiPos = Anchor(mark.Object, "tm_UiPos", 0, 1.1f);
        Row(line, line.Take("look") ?? "Checkpoint", mark.Object, 1);
        Fill(line, mark);
    }

    /// <summary>Any authored thing: "thing look x height".</summary>
    void Thing(StageLine line)
    {
        bool awake = line.Flag("awake");
        var o = Copy(line, line.Text("a look"), line.X("a place"), line.Y(), awake);
        if (o.Components.Count > 0) Fill(line, o.Components[0]);
        o.AllBelow(Plan.Props);
    }

    /// <summary>Plain scenery: "prop kind model x height depth", with n= and step= a row of it.</summary>
    void Prop(StageLine line)
    {
        string kind = line.Text("its kind"), model = line.Text("a model");
        string prefix = kind switch
        {
            "obj" => MapCombineCheck.strObjName,
            "road" => MapCombineCheck.strRoadName,
            "wall" => MapCombineCheck.strWallName,
            "back" => MapCombineCheck.strBgBack,
            "out" => MapCombineCheck.strBgOut,
            "near" => MapCombineCheck.strNearObj,
            "nearmove" => MapCombineCheck.strNearObj_Move,
            "none" => MapCombineCheck.strNone,
            _ => throw line.Error($"\"{kind}\" is no kind of scenery: obj road wall back out near nearmove none")
        };
        if (!Meshes.Exists(model)) throw line.Error($"no model \"{model}\"{Spelling.Hint(model, Meshes.Names)} in content/meshes");
        if (Plan.Hell) model = SceneryHell.Look(model);
        float x = line.X("a place"), y = line.Y(), z = line.More ? line.X("its depth") : 0.3f;
        int count = line.Count();
        float step = line.Take("step", 1), turn = line.Take("turn", 0), scale = line.Take("scale", 1);
        for (int i = 0; i < count; i++)
        {
            var o = new SceneObject(model, Root) { Position = new(x + i * step, y, z), Rotation = Turn.Degrees(0, turn, 0), LocalScale = new(scale) };
            var prop = o.Add<Model>();
            prop.Mesh = model;
            if (Plan.Hell && model == "winter_moon") prop.Tint = SceneryHell.Moon;
            if (kind == "obj") Plan.Props.Add(prop);
            map.File(o, prefix);
            if (kind == "wall" && z is > 0.5f and < SceneryGround.Back && Meshes.Find(model) is { } mesh)
                Plan.Fronts.Add(new(o.Position.X + mesh.Low.X * scale, y + mesh.Low.Y * scale, o.Position.X + mesh.High.X * scale, y + mesh.High.Y * scale));
        }
    }

    void Fx(StageLine line)
    {
        string recipe = KnownEffect(line, line.Text("an effect"));
        float x = line.X("a place"), y = line.Y(), z = line.More ? line.X("its depth") : 0;
        var o = Put(line, recipe, x, y);
        o.Position = new(x, y, z);
        var effect = o.Add<Effect>();
        effect.Recipe = recipe;
        effect.HideAtEnd = false;
    }
}
