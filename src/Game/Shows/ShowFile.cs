using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Reads content/shows. A file of timed steps is one show; one with `show` lines is a table of several, each known as "shows/table/name".</summary>
static class ShowFile
{
    /// <summary>Tables that are being read: their shows may name each other.</summary>
    static readonly Dictionary<string, Info_ShowConnect> open = [];

    /// <summary>Which track of a show gets a step, and the field that its main value goes into.</summary>
    internal static readonly Dictionary<string, (Func<Info_ShowInfo, ShowStep> Add, string Main)> Kinds = new()
    {
        ["ani"] = (show => To(show.AnimationList), nameof(ShowData_Animation.Ani_Name)),
        ["sound"] = (show => To(show.Sound), nameof(ShowData_Sound.SoundFx)),
        ["fx"] = (show => To(show.Fx), nameof(ShowData_Fx.Fx)),
        ["pool"] = (show => To(show.SpawnObjetPoolList), nameof(ShowData_SpawnObjetPool.SpawnName)),
        ["icon"] = (show => To(show.ShowUiList), nameof(ShowData_ShowUi.Icon)),
        ["next"] = (show => To(show.NextShow), nameof(ShowData_NextShow.Info_Show)),
        ["zombie"] = (show => To(show.ZombieEventKey), nameof(ShowData_ZombieEventKey.EventKey)),
        ["pc"] = (show => To(show.PcEventKey), nameof(ShowData_PcEventKey.EventKey)),
        ["npc"] = (show => To(show.NpcEventKey), nameof(ShowData_NpcEventKey.EventKey)),
        ["event"] = (show => To(show.EventKey), nameof(ShowData_EventKey.EventKey)),
        ["cutscene"] = (show => To(show.CutsceneObj), nameof(ShowData_Cutscene.EventKey))
    };

    internal static void Install()
    {
        Content.AddKind("shows", Load);
        Content.Examine = ShowClips.Check;
        Content.Misnamed = Misnamed;
    }

    static DataAsset? Load(string path)
    {
        if (!Content.Exists(path + ".show")) return FromTable(path);
        var mistakes = new List<ContentError>();
        var lines = StageLine.Read(path + ".show", File.ReadAllLines(Content.PathOf(path + ".show")), mistakes);
        if (mistakes.Count > 0) throw mistakes[0];
        int first = lines.FindIndex(l => l.Keyword is "show" or "from");
        return first < 0 ? ReadShow(lines) : ReadTable(path, lines);
    }

    static Info_ShowInfo? FromTable(string path)
    {
        int slash = path.LastIndexOf('/');
        string table = path[..slash];
        if (table == "shows" || !Content.Exists(table + ".show")) return null;
        if ((open.GetValueOrDefault(table) ?? Content.Asset<Info_ShowConnect>(table)) is not { } shows) return null;
        int i = shows.ConnectName.IndexOf(path[(slash + 1)..]);
        return i < 0 ? null : shows.ShowFile[i];
    }

    /// <summary>`from NAME` takes over the shows of another table; those that follow add to them or take their place.</summary>
    static Info_ShowConnect ReadTable(string path, List<StageLine> lines)
    {
        var table = new Info_ShowConnect();
        Info_ShowInfo? show = null;
        var own = new HashSet<string>();
        var steps = new List<(StageLine Line, Info_ShowInfo Show)>();
        foreach (var line in lines)
            switch (line.Keyword)
            {
                case "from":
                    string other = line.Text("the name of another table");
                    if (Content.Asset<Info_ShowConnect>("shows/" + other) is not { } source) throw line.Error($"no table \"{other}\"{Content.HintAsset("shows/" + other)}");
                    line.End();
                    for (int i = 0; i < source.ConnectName.Count; i++) Put(source.ConnectName[i], source.ShowFile[i]);
                    break;
                case "show":
                    string name = line.Text("a name");
                    if (!own.Add(name)) throw line.Error($"there are two shows \"{name}\"");
                    Put(name, show = new Info_ShowInfo { Line = line });
                    ReadHead(line, show);
                    break;
                default:
                    steps.Add((line, show ?? throw line.Error("a step belongs below a \"show\" line")));
                    break;
            }
        open[path] = table;
        try
        {
            Content.ReadEach(steps, step => ReadStep(step.Line, step.Show));
        }
        finally { open.Remove(path); }
        return table;

        void Put(string name, Info_ShowInfo added)
        {
            int i = table.ConnectName.IndexOf(name);
            if (i >= 0) table.ShowFile[i] = added;
            else
            {
                table.ConnectName.Add(name);
                table.ShowFile.Add(added);
            }
        }
    }

    internal static Info_ShowInfo ReadShow(List<StageLine> lines)
    {
        var show = new Info_ShowInfo();
        // steps without an end need to know it, wherever it stands
        foreach (var line in lines)
            if (line.Keyword == "length") ReadHead(line, show);
        Content.ReadEach(lines.Where(line => line.Keyword != "length"), line => ReadStep(line, show));
        return show;
    }

    /// <summary>"2.4 loop": seconds, and whether it starts over.</summary>
    static void ReadHead(StageLine line, Info_ShowInfo show)
    {
        show.Length = line.X("its length in seconds");
        if (Spelling.TooLong(show.Length) is { } reason) line.Doubt(reason);
        show.Loop = line.Flag("loop");
        show.OneFrameJump = line.Flag("late");
        line.End();
    }

    /// <summary>"0.2-0.5 fx fx_Boom_0 Bone=Pivot": when, what, its main value, and any other of
    /// its fields. Without an end a step lasts as long as the show.</summary>
    static void ReadStep(StageLine line, Info_ShowInfo show)
    {
        string[] times = line.Keyword.Split('-');
        if (times.Length > 2) line.Doubt($"\"{line.Keyword}\" is no time: write when it begins, or 0.2-0.5");
        float start = line.ToNumber(times[0]);
        string kind = line.Text("what happens");
        string main = "";
        if (ReadWord(kind, line, show) is not { } step)
        {
            if (!Kinds.TryGetValue(kind, out var found)) throw line.Error($"unknown step \"{kind}\"{Spelling.Hint(kind, Kinds.Keys)}, shows/README.md tells all there are");
            (step, main) = (found.Add(show), found.Main);
        }
        if (step is ShowData_Animation animation) animation.Line = line;
        step.StartTime = start;
        step.EndTime = times.Length > 1 ? line.ToNumber(times[1]) : show.Length + 1;
        List<string> given = times.Length > 1 ? [ReadValue.End] : [];
        if (line.Flag("gunner")) Set(nameof(ShowStep.TargetType), nameof(EnumList.TARGETTPYE.Player));
        if (main != "") Set(main, line.Text(main));
        foreach (var (field, text) in line.TakeRest()) Set(field, text);
        line.End();
        if (!Content.IsChecked) return;
        if (main != "" && ShowValues.Mistake(step, main, given) is { } mistake) line.Doubt(mistake);
        else Doubt(line, step, show);

        void Set(string field, string text)
        {
            given.Add(field);
            try
            {
                bool isShow = Authored.TypeOf(step, field) == typeof(Info_ShowInfo);
                Authored.Set(step, field, isShow ? "shows/" + text : text, _ => null);
            }
            catch (FormatException error) { throw line.Error(error.Message); }
        }
    }

    /// <summary>What would be missed in play only.</summary>
    static void Doubt(StageLine line, ShowStep step, Info_ShowInfo show)
    {
        if (step.StartTime > show.Length) line.Doubt($"nobody sees what begins at {Num.Text(step.StartTime)}: the show is over after {Num.Text(show.Length)} s");
        else if (step.EndTime < step.StartTime) line.Doubt($"the step ends at {Num.Text(step.EndTime)}, before it begins");
        int? said = step switch
        {
            ShowData_EventKey { EventKey: EnumList.SHOWEVENTKEY.Speech } speech => speech.Value1,
            ShowData_PcEventKey { EventKey: EnumList.SHOWPCENTKEY.Pc_Speech } speech => speech.Value,
            ShowData_ZombieEventKey { EventKey: EnumList.SHOWZOMBIEEVENTKEY.Zombie_Speech } speech => speech.Value,
            ShowData_NpcEventKey { EventKey: EnumList.SHOWNPCEVENTKEY.Npc_Speech } speech => speech.Value,
            _ => null
        };
        if (said is { } talk && AuthoredTexts.Lacks(Text_Localization.TYPE.Talk, talk) is { } reason) line.Doubt(reason);
    }

    /// <summary>What appears comes out of a pool: an effect or a template.</summary>
    static string? Misnamed(string field, string text)
    {
        if (!field.StartsWith("fx", StringComparison.OrdinalIgnoreCase) && field != nameof(ShowData_SpawnObjetPool.SpawnName)) return null;
        List<string> pools = [.. Content.Names("effects", ".effect"), .. Directory.EnumerateFiles(Content.PathOf("templates"), "*.xml", SearchOption.AllDirectories).Select(file => Path.GetFileNameWithoutExtension(file))];
        return pools.Contains(text) ? null : $"nothing can appear that is called \"{text}\"{Spelling.Hint(text, pools)}";
    }

    /// <summary>The steps that films are made of have words of their own, with lengths in units.</summary>
    static ShowStep? ReadWord(string word, StageLine line, Info_ShowInfo show)
    {
        switch (word)
        {
            case "say" when line.Flag("gunner"):
                var said = To(show.PcEventKey);
                (said.EventKey, said.Value) = (EnumList.SHOWPCENTKEY.Pc_Speech, (int)line.X("the number of a line of talk"));
                return said;
            case "say":
                var speech = Event(EnumList.SHOWEVENTKEY.Speech);
                bool thing = line.Flag("thing"), dee = line.Flag("dee");
                speech.Value1 = (int)line.X("the number of a line of talk");
                speech.Value2 = Tenths(line.Take("height", thing ? 1 : 0.6f));
                speech.Value3 = dee ? ShowPlay.ByDee : thing ? 0 : 1;
                return speech;
            case "shake":
                var shake = Event(line.Flag("menu") ? EnumList.SHOWEVENTKEY.CameraShake_Menu : EnumList.SHOWEVENTKEY.CamaraShake);
                shake.Value1 = (int)MathF.Round(line.X("how far it shakes") * 100);
                return shake;
            case "camera":
                var move = Event(EnumList.SHOWEVENTKEY.InGame_CameOffSet);
                move.v3_Value = new(line.X("how far aside"), line.X("how far up"), 0);
                return move;
            default:
                return null;
        }

        ShowData_EventKey Event(EnumList.SHOWEVENTKEY key)
        {
            var step = To(show.EventKey);
            step.EventKey = key;
            return step;
        }

        static int Tenths(float length) => (int)MathF.Round(length * 10);
    }

    static T To<T>(List<T> track) where T : ShowStep, new()
    {
        var step = new T();
        track.Add(step);
        return step;
    }
}
