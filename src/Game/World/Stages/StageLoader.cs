using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Builds a stage from its text file. Each keyword has an operation of its own; all mistakes are gathered, none stops the reading.</summary>
sealed partial class StageLoader
{
    const int FirstKey = 100, LastKey = 199;
    const string Things = "templates/stage/";

    readonly Dictionary<string, Action<StageLine>> keywords;
    readonly List<(StageLine Line, Action Do)> later = [];
    readonly Dictionary<string, SceneObject> names = [];
    readonly Dictionary<string, int> keys = [];
    readonly MapCombineCheck map;

    internal readonly SceneObject Root;
    internal readonly StagePlan Plan = new();
    internal readonly List<ContentError> Mistakes = [];

    StageLoader(string scene, bool hell)
    {
        Plan.Name = scene;
        Plan.Hell = hell;
        Root = new SceneObject(scene);
        map = Root.Add<MapCombineCheck>();
        map.tm_Navigation = new SceneObject("3_Navigation", Root);
        keywords = new()
        {
            ["stage"] = Title, ["view"] = View, ["width"] = Width, ["colors"] = Colors, ["player"] = PlayerLight, ["scenery"] = Theme, ["open"] = Open, ["ledge"] = Ledge,
            ["start"] = Start, ["end"] = End, ["nav"] = Nav, ["light"] = Light,
            ["floor"] = Floor, ["mass"] = Mass, ["climb"] = Climb, ["solid"] = Solid, ["block"] = Block, ["ladder"] = Ladder, ["bar"] = Bar,
            ["star"] = PutStar, ["coin"] = Coin, ["zombie"] = Zombie, ["spawner"] = Spawner, ["group"] = Group, ["unit"] = Unit, ["ambush"] = Ambush,
            ["door"] = Door, ["switch"] = PutSwitch, ["wall"] = Wall, ["push"] = Push, ["pushbreak"] = PushBreak, ["platform"] = Platform, ["boom"] = Boom,
            ["cashbox"] = CashBox, ["timing"] = Timing, ["checkpoint"] = Checkpoint, ["thing"] = Thing, ["mover"] = Thing, ["hint"] = Thing, ["cover"] = Cover,
            ["key"] = KeyArea, ["event"] = EventArea, ["show"] = ShowArea, ["say"] = Say, ["hazard"] = Hazard, ["hazardcycle"] = HazardCycle, ["water"] = Water,
            ["icon"] = Icon, ["keyshow"] = KeyShow, ["keyhide"] = KeyHide, ["waves"] = Waves,
            ["named"] = NamedEnemies, ["round"] = Round, ["set"] = Set, ["prop"] = Prop, ["fx"] = Fx
        };
    }

    internal IEnumerable<string> Keywords => keywords.Keys;

    internal static string FileOf(string scene) => $"stages/{scene}.stage";

    /// <summary>Leaves the stage asleep: it wakes with the scene.</summary>
    internal static StageLoader Build(string scene) => Build(scene, File.ReadAllLines(Content.PathOf(FileOf(scene))));

    internal static StageLoader Build(string scene, string[] texts) => Build(scene, texts, _ => true);

    /// <summary>Without the lines that aren't wanted.</summary>
    internal static StageLoader Build(string scene, string[] texts, Predicate<StageLine> wanted) =>
        Build(scene, texts, wanted, World.First<Data_Manager>() && Manager.Living is { InHell: true });

    /// <summary>Lines with the word "hell" are read only there.</summary>
    internal static StageLoader Build(string scene, string[] texts, Predicate<StageLine> wanted, bool hell)
    {
        var loader = new StageLoader(scene, hell);
        var lines = StageLine.Read(FileOf(scene), texts, loader.Mistakes).FindAll(line => (!line.Flag("hell") || hell) && wanted(line));
        // what names other things is read when they stand
        foreach (var line in lines.OrderBy(l => l.Keyword is "keyshow" or "keyhide")) loader.Run(line, () => loader.Read(line));
        foreach (var (line, action) in loader.later)
            if (!loader.Mistakes.Exists(mistake => mistake.Line == line.Number)) loader.Run(line, action);
        loader.Finish();
        return loader;
    }

    void Read(StageLine line)
    {
        if (!keywords.TryGetValue(line.Keyword, out var read))
            throw line.Error($"unknown keyword \"{line.Keyword}\"{Spelling.Hint(line.Keyword, keywords.Keys)}, {FileOf("TestStage_")} shows all there are");
        read(line);
        line.End();
    }

    void Run(StageLine line, Action action)
    {
        try { action(); }
        catch (ContentError error) { Mistakes.Add(error); }
        catch (FormatException error) { Mistakes.Add(line.Error(error.Message)); }
    }

    void Finish()
    {
        if (Mistakes.Count == 0) CheckRounds();
        map.CashBox_Init();
        pools.Fill(Root, Mistakes);
        marks.HasBoss = pools.HoldsBoss;
        if (marks.HasBoss)
            foreach (var mark in marks.Ends) mark.End.Closing ??= Content.Asset<Info_ShowInfo>(Plan.Hell ? "shows/clear/hell" : "shows/clear/night");
        // another number is named below
        if (!marks.IsChallenge && marks.Stars.Count == 4) map.Star_Check([.. marks.Stars.Select(s => s.Star)]);
        else if (marks.HasBoss && marks.Stars is [var only]) map.KeepRareStar(only.Star);
        map.Check(Plan.LastBlock);
        if (Mistakes.Count == 0) StageCheck.Run(Plan, map, marks, FileOf(Plan.Name), Mistakes);
        if (marks.Nodes.Count == 0) LoneNodes();
    }

    // ---- what most keywords share

    /// <summary>An object that sleeps with its block.</summary>
    SceneObject Put(StageLine line, string name, float x, float y) =>
        Put(line, name, x, y, map.GetParent(MapCombineCheck.strBgName, MapCombineCheck.GetParentNum(new(x, y, 0))));

    /// <summary>An object that is always awake: it must work from afar, or is wider than a block.</summary>
    SceneObject PutAwake(StageLine line, string name, float x, float y) => Put(line, name, x, y, Root);

    SceneObject Put(StageLine line, string name, float x, float y, SceneObject parent)
    {
        var o = new SceneObject(name, parent) { Position = new(x, y, 0) };
        Remember(line, o);
        return o;
    }

    /// <summary>A copy of an authored thing: what it looks like and all that belongs to it.</summary>
    SceneObject Copy(StageLine line, string template, float x, float y, bool awake = false)
    {
        if (!Content.Exists(Things + template + ".xml")) throw NoThing(line, template);
        var parent = awake ? Root : map.GetParent(MapCombineCheck.strBgName, MapCombineCheck.GetParentNum(new(x, y, 0)));
        var model = Content.Template(Things + template) ?? throw line.Error($"the thing \"{template}\"{Spelling.Broken} can't be read");
        var o = model.Copy(new Vector3(x, y, 0), parent);
        Remember(line, o);
        return o;
    }

    T Copy<T>(StageLine line, string template, float x, float y, bool awake = false) where T : Component =>
        Copy(line, template, x, y, awake).GetBelow<T>() ?? throw line.Error($"the thing \"{template}\" has no {typeof(T).Name}");

    void Remember(StageLine line, SceneObject o)
    {
        if (line.Take("name") is not { } name) return;
        o.Name = name;
        if (!names.TryAdd(name, o)) throw line.Error($"the name \"{name}\" is taken");
    }

    static SceneObject Anchor(SceneObject parent, string name, float x, float y, float z = 0) => new(name, parent) { LocalPosition = new(x, y, z) };

    /// <summary>The rectangle of an area, from a little below a floor to above the gunner's head. No ray meets it.</summary>
    static Box AreaBox(SceneObject o, float left, float right, float high = 1.2f)
    {
        var box = o.Add<Box>();
        box.Enabled = false;
        box.Size = new(right - left, high + 0.2f, 1);
        box.Center = new((left + right) / 2 - o.Position.X, high / 2 - 0.1f, 0);
        return box;
    }

    /// <summary>An area over a stretch of a floor: "left right height".</summary>
    (T Trigger, Box Box) Area<T>(StageLine line, bool awake = false) where T : Component, new()
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y(), x = (left + right) / 2;
        if (left >= right) throw line.Error("the left end isn't left of the right end");
        awake |= right - left > MapCombineCheck.BlockSize;
        var o = awake ? PutAwake(line, typeof(T).Name, x, y) : Put(line, typeof(T).Name, x, y);
        marks.Areas.Add((line, left, right, y));
        return (o.Add<T>(), AreaBox(o, left, right, line.Take("high", 1.2f)));
    }

    /// <summary>Fills fields with what the line names. Short names of the stage form stand beside the fields' own.</summary>
    void Fill(StageLine line, Component component, params (string Short, string Field)[] shorts)
    {
        foreach (var (name, text) in line.TakeRest())
        {
            string field = name;
            foreach (var (s, f) in shorts)
                if (s.Equals(name, StringComparison.OrdinalIgnoreCase)) field = f;
            if (Authored.TypeOf(component, field) is not { } type)
                throw line.Error(Authored.Unknown(component, name, line.Keyword, shorts.Select(s => s.Short)));
            if (type == typeof(EventKey_Check)) Authored.Set(component, field, Await(line, text));
            else if (type == typeof(int) && field.Contains("EventKey", StringComparison.Ordinal)) Authored.Set(component, field, Await(line, text).EventKeyNum);
            else if (Refers(type)) later.Add((line, () => Authored.Set(component, field, text, Find)));
            else Authored.Set(component, field, type == typeof(Info_ShowInfo) ? ShowPath(text) : text, Find);
        }
        later.Add((line, () => CheckLists(line, component)));
        later.Add((line, () => ShowClips.Check(component)));
    }

    /// <summary>Lists that go together can be set one by one, by the names of their fields.</summary>
    static void CheckLists(StageLine line, Component component)
    {
        int[] lengths = component switch
        {
            Trigger_Ready c => [c.tm_SpawnPoint.Length, c.SpawnZombieNum.Length, c.SpawnZombie_StartShow.Length, c.SpawnZombie_PlaySpawn.Length],
            TriggerBase c => [c.EventKeyNum.Length, c.EventKeyValue.Length],
            PlayerStartPoint c => [c.EventKeyNum.Length, c.EventKeyValue.Length],
            ZombieSpawnObj c => [c.tm_SpawnPoint.Length, c.SpawnZombieNum.Length],
            _ => []
        };
        if (lengths.Distinct().Count() > 1) throw line.Error($"lists that go together have {string.Join(", ", lengths)} entries");
    }

    static string KnownEffect(StageLine line, string name) =>
        Content.Exists($"effects/{name}.effect") ? name : throw line.Error($"no effect \"{name}\"{Spelling.Hint(name, Content.Names("effects", ".effect"))} in content/effects");

    static bool Refers(Type type) => type == typeof(SceneObject) || type == typeof(SceneObject[]) || typeof(Component).IsAssignableFrom(type);

    SceneObject? Find(string name) => names.GetValueOrDefault(name);

    static Info_ShowInfo? Show(StageLine line, string name)
    {
        if (line.Take(name) is not { } text) return null;
        return Content.Asset<Info_ShowInfo>(ShowPath(text)) ?? throw line.Error($"no show \"{text}\"{Content.HintAsset(ShowPath(text))}");
    }

    static string ShowPath(string name) => name.StartsWith("shows/", StringComparison.Ordinal) ? name : "shows/" + name;

    // ---- story event keys: by number, or by a name that gets one of the stage's own numbers

    int KeyNumber(StageLine line, string text)
    {
        if (Num.Parse(text, out int number)) return number is > 0 and < 1000 ? number : throw line.Error($"story event keys are 1 to 999, not {number}");
        marks.Named.Add((line, text));
        if (keys.TryGetValue(text, out number)) return number;
        if (keys.Count > LastKey - FirstKey) throw line.Error("a stage has at most 100 named keys");
        return keys[text] = FirstKey + keys.Count;
    }

    EventKey_Check Key(StageLine line, string text) => new() { EventKeyNum = KeyNumber(line, text) };

    /// <summary>"gate,lamp:off": keys with the values they take.</summary>
    (EventKey_Check[] Keys, bool[] Values) KeyList(StageLine line)
    {
        var parts = (line.Take("keys") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        var list = new EventKey_Check[parts.Length];
        var values = new bool[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            values[i] = !parts[i].EndsWith(":off", StringComparison.Ordinal);
            list[i] = Key(line, values[i] ? parts[i] : parts[i][..^4]);
        }
        return (list, values);
    }

    /// <summary>Only what switches a key on opens anything.</summary>
    void Sets(EventKey_Check[] list, bool[] values, (float Left, float Right, float Y)? where)
    {
        foreach (var (key, on) in list.Zip(values))
            if (on) marks.Written.Add((key.EventKeyNum, where));
    }

    /// <summary>An area sets its keys where it lies if the gunner has to walk in.</summary>
    void Sets(TriggerBase area, EnumList.UNITTYPE who)
    {
        float half = area.Coll_TriggerArea!.Size.X / 2, x = area.Object.Position.X;
        Sets(area.EventKeyNum, area.EventKeyValue, who == EnumList.UNITTYPE.Player ? (x - half, x + half, area.Object.Position.Y) : null);
    }

    static ContentError NoThing(StageLine line, string name) =>
        line.Error($"no thing \"{name}\"{Spelling.Hint(name, Content.Names(Things, ".xml"))} in content/{Things}");
}
