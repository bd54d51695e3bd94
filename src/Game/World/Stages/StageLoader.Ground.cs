using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The stage as a whole, and its boxes. Ground is always awake, so that units left behind don't fall.</summary>
sealed partial class StageLoader
{
    /// <summary>Their width: a hop of 0.1 to either side has to leave them.</summary>
    const float Ladders = 0.19f;

    internal readonly StageMarks marks = new();
    PlayerStartPoint? start;
    BgMtlManager? lights;

    void Title(StageLine line) => Plan.Sign.TakeNames(line);

    void View(StageLine line) => Plan.Sign.TakeView(line);

    void Theme(StageLine line)
    {
        Plan.Theme = line.Text("a theme");
        if (!Scenery.HasTheme(Plan.Theme))
            throw line.Error($"no theme \"{Plan.Theme}\"{Spelling.Choices(Plan.Theme, Content.Names("scenery", ".theme"))} in content/scenery");
        Plan.Seed = (int)line.Take("seed", 0);
        Plan.Tower = line.Take("tower", 0);
    }

    void Open(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end");
        if (left >= right) throw line.Error("the left end isn't left of the right one");
        Plan.Open.Add(new(left, right));
    }

    void Width(StageLine line)
    {
        Plan.Left = line.X("the left limit");
        Plan.Right = line.X("the right limit");
        if (Plan.Left >= Plan.Right) throw line.Error("the left limit isn't left of the right one");
        foreach (var (dir, x) in new[] { (EnumList.DIR.Left, Plan.Left), (EnumList.DIR.Right, Plan.Right) })
        {
            PutAwake(line, "StageWidth", x, 0).Add<StageWidth>().Dir = dir;
            marks.Widths.Add((line, x));
        }
    }

    void Colors(StageLine line)
    {
        var color = PutAwake(line, "IngameBgColor", 0, 0).Add<IngameBgColor>();
        Fill(line, color, ("main", "MainColor"), ("fog", "FogColor"));
        Plan.MainColor = color.MainColor;
        Plan.FogColor = color.FogColor;
    }

    BgMtlManager Lights()
    {
        // so far off a large lamp still lights the edge of the picture
        const float Reach = 7.5f;
        if (lights) return lights;
        lights = new SceneObject("BgMtlManager", Root).Add<BgMtlManager>();
        lights.LightPosCheck_Dist = Reach;
        if (Plan.Hell) lights.Faint = SceneryHell.Embers;
        return lights;
    }

    void PlayerLight(StageLine line) => Fill(line, Lights(), ("pulse", "AddSizeValue"), ("reach", "LightPosCheck_Dist"));

    void Light(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var lamp = PutAwake(line, "Light", x, y).Add<PixelLightPos>();
        Fill(line, lamp, ("size", "LightSize"), ("power", "LightPower"), ("color", "Color"));
        Lights().PixelLightPos_List.Add(lamp);
        Plan.Lamps.Add(new(x, y, lamp.LightSize, 0));
        Plan.LampColors.Add(lamp.Color);
    }

    void Start(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        start = PutAwake(line, "PlayerStartPoint", x, y).Add<PlayerStartPoint>();
        start.sc_MapCombineCheck = map;
        start.sc_bgMtlManager = Lights();
        (start.EventKeyNum, start.EventKeyValue) = KeyList(line);
        Fill(line, start);
        Sets(start.EventKeyNum, start.EventKeyValue, null);
        marks.Starts.Add((line, x));
        marks.Start = new(x, y);
        marks.OnGround.Add((line, "the start", new(x, y)));
    }

    void End(StageLine line)
    {
        bool floor = line.Flag("floor");
        var (end, box) = Area<StageEnd>(line, true);
        end.coll_Area = box;
        end.FloorNumCheck = floor;
        Fill(line, end, ("walk", "EndMovieDir"), ("delay", "StageEndDeley"));
        float half = box.Size.X / 2, x = end.Object.Position.X;
        int way = end.EndMovieDir == EnumList.DIR.Left ? -1 : 1;
        Plan.Ends.Add((new(x - way * half, end.Object.Position.Y), way));
        marks.Ends.Add((line, end, x - half, x + half, end.Object.Position.Y));
        marks.Exits.Add(new(StageBox.Kind.Wall, x - half, x + half, box.WorldLow.Y, box.WorldHigh.Y));
    }

    /// <summary>Without any node nobody walks at all; with one on each floor, everybody goes straight for whom he wants there.</summary>
    void LoneNodes()
    {
        for (int floor = 0; floor < 6; floor++)
            new SceneObject("NaviObj", map.tm_Navigation!) { Position = new(0, floor * Info.FloorHeight, 0) }.Add<NaviObj>();
        map.OnNaviObj_Init();
    }

    void Nav(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        string ways = line.Text("its directions out of L R U D");
        var node = new SceneObject("NaviObj", map.tm_Navigation!) { Position = new(x, y, 0) }.Add<NaviObj>();
        node.Jump = line.Flag("jump");
        foreach (char way in ways)
            node.Dir_Array.Add(way switch
            {
                'L' => EnumList.DIR.Left,
                'R' => EnumList.DIR.Right,
                'U' => EnumList.DIR.Up,
                'D' => EnumList.DIR.Down,
                _ => throw line.Error($"'{way}' is no direction: L R U D")
            });
        marks.Nodes.Add(line);
        marks.OnGround.Add((line, "the node", new(x, y)));
    }

    void Floor(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), top = line.Y();
        if (top != Info.GetFloorNum(top) * Info.FloorHeight) throw line.Error("a floor lies at one of @0 to @5: what is higher or lower is a \"block\"");
        Ground(line, StageBox.Kind.Floor, left, right, top - (top < 1 ? 1.3f : 0.25f), top);
    }

    void Mass(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end");
        var (bottom, top) = line.Range();
        Ground(line, StageBox.Kind.Mass, left, right, bottom, top);
    }

    void Solid(StageLine line) =>
        Ground(line, StageBox.Kind.Wall, line.X("its left end"), line.X("its right end"), line.Y("its lower end"), line.Y("its upper end"));

    /// <summary>Something low to jump over: "left right height size", or to duck under with its lower end above the floor.</summary>
    void Block(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), bottom = line.Y();
        Ground(line, StageBox.Kind.Obstacle, left, right, bottom, bottom + line.X("how high it is"));
    }

    void Climb(StageLine line)
    {
        float left = line.X("its left side");
        var (bottom, top) = line.Range();
        Ground(line, StageBox.Kind.Climb, left, left + 0.3f, bottom, top);
    }

    void Ground(StageLine line, StageBox.Kind what, float left, float right, float bottom, float top)
    {
        if (left >= right || bottom >= top) throw line.Error("the box has no size");
        Plan.Boxes.Add(new(what, left, right, bottom, top));
        if (line.Flag("bare")) Plan.Bare.Add(Plan.Boxes[^1]);
        marks.Boxes.Add(line);
        var box = BoxOn(map.GetParent(MapCombineCheck.strNone, 0), what.ToString(), left, right, bottom, top, what == StageBox.Kind.Climb ? "CLIMB" : "BG_COLL");
        Plan.Surfaces.Add(box.Object.Add<Surface>());
    }

    static Box BoxOn(SceneObject parent, string name, float left, float right, float bottom, float top, string tag)
    {
        var o = new SceneObject(name, parent) { Layer = Layers.Number("BG"), Tag = tag, Position = new((left + right) / 2, bottom, 0) };
        var box = o.Add<Box>();
        box.Size = new(right - left, top - bottom, 2);
        box.Center = new(0, (top - bottom) / 2, 0);
        return box;
    }

    /// <summary>A front wall that is climbed upward.</summary>
    void Ladder(StageLine line)
    {
        float x = line.X("a place"), bottom = line.Y(), top = line.Take("top") is { } text ? line.ToHeight(text) : bottom + 2;
        var climb = ClimbFront(line, x, bottom, Ladders, top - bottom, (top - bottom) / 2);
        climb.Type = Trigger_climb.TYPE.ClimbFront1;
        Plan.Ladders.Add(new(x, bottom, top));
    }

    /// <summary>A mark on the ground: from here the companion's ladder leads to the next floor.</summary>
    void Ledge(StageLine line)
    {
        Vector2 at = new(line.X("a place"), line.Y());
        Copy<LadderSign>(line, "Ledge", at.X, at.Y).TooEarly = line.Flag("early");
        marks.Ledges.Add(at);
        marks.OnGround.Add((line, "the mark", at));
    }

    /// <summary>Crossed sideways, hanging.</summary>
    void Bar(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y(), x = (left + right) / 2;
        var climb = ClimbFront(line, x, y, right - left, 0.3f, 0);
        climb.Type = Trigger_climb.TYPE.ClimbFront2;
        climb.tm_Length = [Anchor(climb.Object, "Left", left - x, 0), Anchor(climb.Object, "Right", right - x, 0)];
        Plan.Bars.Add(new(left, right, y));
    }

    /// <summary>The box lies behind the gunner, where his ray into the depth finds it.</summary>
    Trigger_climb ClimbFront(StageLine line, float x, float y, float width, float height, float middle)
    {
        if (width <= 0 || height <= 0) throw line.Error("it has no size");
        var o = width > MapCombineCheck.BlockSize ? PutAwake(line, "Climb", x, y) : Put(line, "Climb", x, y);
        o.Tag = "CLIMB_FRONT";
        var climb = o.Add<Trigger_climb>();
        climb.BoxColl = Anchor(o, "Surface", 0, 0).Add<Box>();
        climb.BoxColl.Object.Layer = Layers.Number("Trigger");
        climb.BoxColl.Size = new(width, height, 0.2f);
        climb.BoxColl.Center = new(0, middle, 0.5f);
        return climb;
    }
}
