using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a file in content/scenery says: the air of a place, what its streets and houses are made of, and what stands around there.</summary>
sealed class SceneryTheme
{
    internal readonly record struct House(string Style, Color[] Paint, Color Trim, Vector2 Wide, Vector2 Tall, float Lit, float Windows, string Door);
    internal readonly record struct Far(Color Color, float Depth, Vector2 Wide, Vector2 Tall, float Lit, string Shape);
    internal readonly record struct Thing(string Mesh, float Every, float Height, float Depth);

    /// <summary>Longer than any stage.</summary>
    const float MostBetween = 200;

    /// <summary>Without a step along the street nobody who builds it comes to its end.</summary>
    const float LeastStep = 0.1f;

    static readonly string[] words =
    [
        "like", "air", "street", "slab", "mass", "block", "gap", "light", "house", "far", "sea", "heights", "skyline",
        "grove", "cave", "afloat", "view", "wall", "foot", "roof", "near", "buried", "below", "story", "look", "sight", "bay", "gate", "way", "hang", "face", "hell"
    ];

    internal readonly List<House> Houses = [];
    internal readonly List<Far> Fars = [];

    /// <summary>On walls, at their feet, on roofs, dark before the picture, and out on the water.</summary>
    internal readonly List<Thing> Walls = [], Feet = [], Roofs = [], Near = [], Afloat = [];

    /// <summary>In place of a window or two, where a long wall needs something to be seen.</summary>
    internal readonly List<Thing> Views = [];

    /// <summary>Rooms and passages that open behind a wall, in place of its doors and windows: each in a frame of the wall's own colour.</summary>
    internal readonly List<(string Frame, string Room)> Bays = [];
    internal Color RoomTint = Color.White;

    /// <summary>Where a street has doors and windows as well: how far such a look behind its walls is from the next. 0 where there are only these.</summary>
    internal float BaysApart;

    /// <summary>How deep that look is: farther back the mist would lie in it.</summary>
    internal float BayDeep = 0.4f;

    /// <summary>What grows in the country, and what stands and hangs in its caves.</summary>
    internal readonly List<Thing> Groves = [], Caves = [];

    /// <summary>In the ground below the street.</summary>
    internal readonly List<Thing> Buried = [];

    /// <summary>Whose rooms lie there: the middle of their meshes' names.</summary>
    internal string Below = "";

    /// <summary>How many of its rooms a stage shows.</summary>
    internal int Share;

    /// <summary>What somebody has left where a wall is plain.</summary>
    internal readonly List<string> Stories = [];

    /// <summary>What takes a second look where a wall would still be bare; any of them in a theme that names none.</summary>
    internal readonly List<string> Looks = [];

    /// <summary>The large things of this place alone, by which one knows its inner walls.</summary>
    internal readonly List<string> Sights = [];

    /// <summary>The look of its gates and levers: what the names of their meshes end with.</summary>
    internal string Gate = "";

    /// <summary>What runs and hangs on its walls where one can only climb.</summary>
    internal readonly List<string> Hangs = [];

    /// <summary>How its wide passages end above, one of SceneryPassages, and the doors at their far end, by turns.</summary>
    internal string Way = SceneryPassages.Kinds[0];

    /// <summary>What is at the end of its passages in hell, where they burn.</summary>
    internal string Mouth = "way_maw";
    internal bool Burns;
    internal readonly List<string> Ways = [];

    /// <summary>What the fronts of high steps and of the last house are stacked, hung and lined with, each one unit wide and a floor high at most.</summary>
    internal readonly List<string> Faces = [];

    /// <summary>What burns there in hell: names of SceneryFires.</summary>
    internal string[] Fires = ["logs"];

    /// <summary>In hell: what burns, from the horizon to the cracks, and the other colour, in which walls and all that is far from a fire lie.</summary>
    internal Color Heat = new(1, 0.35f, 0.09f), Cold = new(0.38f, 0.56f, 0.84f);

    /// <summary>The colour of the northern lights, where mountains and a sea of cloud lie behind the way.</summary>
    internal Color? Heights;

    /// <summary>How high those mountains are and how thick the cloud below them; 0 for none.</summary>
    internal float Peaks = 1, Clouds = 1;

    /// <summary>Where on that horizon the morning comes, in place of the lights.</summary>
    internal float? Morning;

    /// <summary>A mesh of what stands on the horizon.</summary>
    internal string Skyline = "";

    /// <summary>How far to each side of its middle he sees it along the way: the picture is 6 wide.</summary>
    internal float SkylineAside;

    /// <summary>Where that has a moon, and how large: the sky glows around it.</summary>
    internal Vector2 SkylineMoon;
    internal float SkylineMoonSize;

    /// <summary>The colour of the water, where the sea lies behind the street.</summary>
    internal Color? Sea;
    internal Color Moon = new(0.86f, 0.92f, 1);
    internal bool MoonOut = true, Coast = true;

    internal string StreetStyle = "brick", SlabStyle = "steel", MassStyle = "brick", FenceStyle = "iron", BlockStyle = "crate", LampStyle = "post", LampShade = "dish", Sill = "window_cat";
    /// <summary>What the ground's front is built of, if not of the street's own bricks or blocks.</summary>
    internal string Base = "masonry";
    /// <summary>What a street and an upper floor are laid with and end with, where that isn't their own stones, planks or steel: names of SceneryFloor.</summary>
    internal string Laid = "", Edge = "", SlabLaid = "", SlabEdge = "";
    /// <summary>A carpet or a painted line along the street.</summary>
    internal Color? Runner;
    internal float RunnerWide = 0.9f;
    internal Color Pave = new(0.35f, 0.38f, 0.46f), Kerb = new(0.5f, 0.53f, 0.62f), Under = new(0.26f, 0.23f, 0.29f);
    internal Color Slab = new(0.3f, 0.33f, 0.42f), Lamp = new(1, 0.69f, 0.38f), Window = new(1, 0.78f, 0.45f), Mark = new(1, 0.75f, 0.2f);
    internal Color[] Masses = [new(0.45f, 0.3f, 0.28f)], Blocks = [new(0.55f, 0.39f, 0.22f)], Neon = [], Bulbs = [];
    /// <summary>How bright the street's lamps are.</summary>
    internal float Power = 1.5f;
    /// <summary>The light behind a boss. Clear for none.</summary>
    internal Color Backlight = Color.Clear;
    /// <summary>How far the light of a window reaches around it.</summary>
    internal float Shine = 1;
    internal float GapChance = 0.3f, NeonEvery = 7;
    internal Vector2 GapWide = new(1, 2.2f);
    internal ContentLine? Air;

    internal static SceneryTheme Read(string name)
    {
        string file = $"scenery/{name}.theme";
        var theme = new SceneryTheme();
        Content.ReadEach(Lines(file), theme.Take);
        if (theme.Houses.Count == 0 && theme.StreetStyle != "turf") throw new ContentError(file, 0, "the theme has no \"house\"");
        if (theme.Houses.Count > 0 && theme.Ways.Count == 0) throw new ContentError(file, 0, "the theme has no \"way\"");
        return theme;
    }

    /// <summary>A theme that begins with "like" has the other one's lines for each word that it doesn't use itself.</summary>
    static List<ContentLine> Lines(string file)
    {
        var own = ContentLine.Read(file).ToList();
        if (own is not [{ Word: "like" } like, ..]) return own;
        string other = like.Text("a theme");
        like.End();
        if (!Scenery.HasTheme(other)) throw like.Error($"no theme \"{other}\"{Spelling.Hint(other, Content.Names("scenery", ".theme"))}");
        return [.. ContentLine.Read($"scenery/{other}.theme").Where(line => !own.Exists(mine => mine.Word == line.Word)), .. own.Skip(1)];
    }

    void Take(ContentLine line)
    {
        switch (line.Word)
        {
            case "air":
                Air = line;
                SetAir(new Atmosphere());
                break;
            case "street":
                StreetStyle = line.Choice("style", StreetStyle, "brick", "stone", "planks", "turf");
                Base = line.Choice("base", Base, "masonry", "tiles", "cast", "sheet", "cobble");
                Laid = line.Choice("laid", Laid, SceneryFloor.Kinds);
                Edge = line.Choice("edge", Edge, SceneryFloor.Edges);
                if (line.Has("runner")) Runner = line.Color("runner", default);
                RunnerWide = line.Value("across", RunnerWide);
                Pave = line.Color("pave", Pave);
                Kerb = line.Color("kerb", Kerb);
                Under = line.Color("under", Under);
                break;
            case "slab":
                SlabStyle = line.Choice("style", SlabStyle, "steel", "wood", "stone");
                SlabLaid = line.Choice("laid", SlabLaid, SceneryFloor.Kinds);
                SlabEdge = line.Choice("edge", SlabEdge, SceneryFloor.Edges);
                Slab = line.Color("color", Slab);
                break;
            case "mass":
                MassStyle = line.Choice("style", MassStyle, "brick", "container");
                Masses = Colors(line, "color", Masses);
                break;
            case "block":
                BlockStyle = line.Choice("style", BlockStyle, "crate", "barrel", "stone");
                Blocks = Colors(line, "color", Blocks);
                break;
            case "gap":
                GapChance = line.Value("chance", GapChance);
                GapWide = line.Range("wide", GapWide);
                FenceStyle = line.Choice("fence", FenceStyle, "iron", "none");
                break;
            case "light":
                Lamp = line.Color("lamp", Lamp);
                Power = line.Value("power", Power);
                Window = line.Color("window", Window);
                Mark = line.Color("mark", Mark);
                Neon = Colors(line, "neon", Neon);
                NeonEvery = Every(line, NeonEvery);
                Bulbs = Colors(line, "bulbs", Bulbs);
                LampStyle = line.Choice("style", LampStyle, "post", "hang", "lantern");
                LampShade = line.Choice("shade", LampShade, "dish", "paper", "globe", "tube");
                Sill = Known(line, line.Text("sill", Sill));
                break;
            case "house":
                Houses.Add(new(line.Known(line.Text("its style"), "brick", "plaster", "stone", "metal", "wood", "tile"), Colors(line, "color", [new(0.34f, 0.3f, 0.38f)]), line.Color("trim", new(0.42f, 0.45f, 0.55f)),
                    Wide(line, new(3, 5)), line.Range("tall", new(1.2f, 2.4f)),
                    line.Value("lit", 0.35f), line.Value("windows", 0.8f), line.Choice("door", "door", "door", "shutter", "boards", "grille")));
                break;
            case "far":
                Fars.Add(new(line.Color("its colour"), line.Value("its depth"), Wide(line, new(1.5f, 3.5f)),
                    line.Range("tall", new(2, 5)), line.Value("lit", 0.15f), line.Choice("shape", "house", "house", "gable", "eaves", "shed", "wall", "hill", "tree")));
                break;
            case "sea":
                Sea = line.Color("its colour");
                MoonOut = line.Value("moon", 1) > 0;
                Coast = line.Value("coast", 1) > 0;
                break;
            case "heights":
                Heights = line.Color("its colour");
                Peaks = line.Value("peaks", 1);
                Clouds = line.Value("clouds", 1);
                if (line.Has("morning")) Morning = line.Value("morning", 0);
                break;
            case "skyline":
                Skyline = MeshOf(line);
                SkylineAside = line.Value("aside", 4);
                SkylineMoon = line.Range("moon", default);
                SkylineMoonSize = line.Value("size", 0);
                break;
            case "grove": Groves.Add(ThingOf(line, 0, 1.3f)); break;
            case "cave": Caves.Add(ThingOf(line, 0, 0.82f)); break;
            case "afloat": Afloat.Add(ThingOf(line, -0.2f, 4)); break;
            case "view": Views.Add(ThingOf(line, 0.75f, 0)); break;
            case "wall": Walls.Add(ThingOf(line, 0.9f, 0.96f)); break;
            case "foot": Feet.Add(ThingOf(line, 0, 0.72f)); break;
            case "roof": Roofs.Add(ThingOf(line, 0, 1.5f)); break;
            case "near": Near.Add(ThingOf(line, 0, 0)); break;
            case "hell":
                Fires = [.. line.Text("what burns").Split(',').Select(name => line.Known(name, SceneryFires.Names))];
                Heat = line.Color("heat", Heat);
                Cold = line.Color("cold", Cold);
                Mouth = Known(line, line.Text("mouth", Mouth));
                break;
            case "gate":
                Gate = "_" + line.Text("its kind");
                if (!Meshes.Exists("gate_posts" + Gate)) throw line.Error($"no mesh \"gate_posts{Gate}\"");
                break;
            case "way":
                Way = line.Known(line.Text("how its passages end above"), SceneryPassages.Kinds);
                Ways.AddRange(line.Text("its doors").Split(',').Select(mesh => Known(line, mesh)));
                break;
            case "face": Faces.Add(MeshOf(line)); break;
            case "story": Stories.Add(MeshOf(line)); break;
            case "hang": Hangs.Add(MeshOf(line)); break;
            case "look": Looks.Add(MeshOf(line)); break;
            case "sight": Sights.Add(MeshOf(line)); break;
            case "bay":
                Bays.Add((MeshOf(line), MeshOf(line)));
                if (line.Has("every")) BaysApart = Every(line, 0);
                break;
            case "below":
                Below = line.Text("whose rooms");
                if (!Meshes.Names.Any(n => n.StartsWith($"below_{Below}_", StringComparison.Ordinal))) throw line.Error($"no mesh \"below_{Below}_…\"");
                Share = (int)line.Value("share", 5);
                break;
            case "buried": Buried.Add(ThingOf(line, -0.16f, 0)); break;
            default: throw line.Error($"unknown word \"{line.Word}\"{Spelling.Hint(line.Word, words)}");
        }
        line.End();
    }

    static Thing ThingOf(ContentLine line, float height, float depth) => new(MeshOf(line), Every(line, 4), line.Value("high", height), line.Value("deep", depth));

    static string MeshOf(ContentLine line) => Known(line, line.Text("its mesh"));

    static string Known(ContentLine line, string mesh) =>
        Meshes.Exists(mesh) ? mesh : throw line.Error($"no mesh \"{mesh}\"{Spelling.Hint(mesh, Meshes.Names)}");

    static float Every(ContentLine line, float otherwise) => line.Value("every", otherwise, MostBetween) is >= LeastStep and var every
        ? every : throw line.Error($"every= needs at least {Num.Text(LeastStep)}");

    static Vector2 Wide(ContentLine line, Vector2 otherwise) => line.Range("wide", otherwise) is { X: >= LeastStep, Y: >= LeastStep } wide
        ? wide : throw line.Error($"wide= needs at least {Num.Text(LeastStep)}");

    static Color[] Colors(ContentLine line, string key, Color[] otherwise)
    {
        if (line.Text(key, "") is not { Length: > 0 } text) return otherwise;
        return text.Split(',').Select(t => Color.TryParse(t, out var c) ? c : throw line.Error($"\"{t}\" is no colour")).ToArray();
    }

    internal void SetAir(Atmosphere air)
    {
        if (Air is not { } line) return;
        air.Above = line.Color("above", air.Above);
        air.Below = line.Color("below", air.Below);
        air.Rim = line.Color("rim", air.Rim);
        air.Fog = line.Color("fog", air.Fog);
        air.Sky = line.Color("sky", air.Sky);
        if (line.Has("dusk")) air.Dusk = line.Color("dusk", air.Dusk);
        Backlight = line.Color("boss", Color.Clear);
        air.FogFrom = line.Value("from", air.FogFrom);
        air.FogThickness = line.Value("thick", air.FogThickness);
        air.Mist = line.Value("mist", 0);
        air.Rain = line.Value("rain", 0);
        air.Snow = line.Value("snow", 0);
        air.Wet = line.Value("wet", air.Rain);
        air.Wind = line.Value("wind", air.Wind);
        air.Glow = line.Value("glow", air.Glow);
        air.Vignette = line.Value("corners", air.Vignette);
    }
}
