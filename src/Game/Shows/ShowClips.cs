using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Knows who plays which show, and tells of clips that a show asks of a body that lacks them: in play it would just stand there.</summary>
static class ShowClips
{
    /// <summary>Whoever plays, under the name that his author knows, with the clips for the whole body and those for the upper one.</summary>
    sealed record Player(string Name, HashSet<string> Whole, HashSet<string> Upper, ClipPlayer? Things = null);

    internal static void Check(Component part)
    {
        if (Content.IsChecked && part is ClipPlayer { PlayOnShow.Length: > 0 } things) things.CheckParts(things.PlayOnShow);
        foreach (var (player, show) in PlayedBy(part))
            if (show is not null) Check(player, show);
    }

    /// <summary>Without a player of its own a show can still move the gunner.</summary>
    static void Check(Player? player, Info_ShowInfo first)
    {
        List<Info_ShowInfo> shows = [first];
        for (int i = 0; i < shows.Count; i++)
        {
            foreach (var step in shows[i].AnimationList)
                if (step.TargetType == TARGETTPYE.Player && Gunner is { } gunner) Check(gunner, step);
                else if (step.TargetType == TARGETTPYE.My && player is not null) Check(player, step);
            foreach (var next in shows[i].NextShow)
                if (next is { TargetType: TARGETTPYE.My, Info_Show: { } other } && !shows.Contains(other)) shows.Add(other);
        }
    }

    static void Check(Player player, ShowData_Animation step)
    {
        string clip = step.Ani_Name;
        if (Content.IsChecked && player.Things) player.Things.CheckParts(clip);
        var (known, others) = step.Layer ? (player.Upper, player.Whole) : (player.Whole, player.Upper);
        if (step.Line is not { } line || known.Contains(clip)) return;
        // once is enough for a show that all zombies share
        step.Line = null;
        Log.Error(line.Error(others.Contains(clip)
            ? $"the clip \"{clip}\" of \"{player.Name}\" is for the {(step.Layer ? "whole body: leave out" : "upper body: write")} Layer=on"
            : $"\"{player.Name}\" has no clip \"{clip}\"{Spelling.Choices(clip, known)}").Message);
    }

    static IEnumerable<(Player? Player, Info_ShowInfo? Show)> PlayedBy(Component part) => part switch
    {
        UnitZombie zombie => On(zombie.sc_ShowPlay, [.. ShowsOf(zombie), .. zombie.AttackType.SelectMany(a => new[] { a.Show_Main, a.Show_Sub })]),
        UnitBase unit => On(unit.sc_ShowPlay, ShowsOf(unit)),
        UnitManequin doll => On(doll.sc_ShowPlay, doll.Show_Move, doll.Show_Idle),
        UnitAuto extra => On(extra.sc_ShowPlay, extra.show_Idle),
        MenuHero hero => On(hero.sc_ShowPlay, hero.show_Idle, hero.show_Run),
        AutoPlay_Manager money => On(money.sc_ShowPlay_Player, money.show_Idle),

        ct_Show film => film.ShowPlayList.Zip(film.ShowInfoList, (player, show) => (Of(player), show)),
        ct_Director film => film.ShowPlayList.Zip(film.ShowInfoList, (player, show) => (Of(player), (Info_ShowInfo?)show)),
        ShowCtl starter => On(starter.sc_ShowPlay, starter.Info_Show),
        ShowPlay_AutoPlay starter => On(starter.sc_ShowPlay, starter.ShowInfo),

        LifeObj thing => On(thing.sc_ShowPlay, thing.Show_Damage, thing.Show_Idle, thing.Show_Death),
        DistObj_AniPlay thing => On(thing.sc_ShowPlay, thing.show_Death),
        Item_Cube thing => On(thing.sc_ShowPlay, thing.Show_Death),
        EventKey_PlayShow thing => On(thing.sc_ShowPlay, thing.True_Show, thing.True_Ing_Show, thing.False_Show, thing.False_Ing_Show),
        Trigger_Damage_Time trap => On(trap.sc_ShowPlay, trap.show_Play, trap.show_Hide),
        Trigger_PutShow { ShowPlay: TARGETTPYE.My } area => On(area.sc_ShowPlay, area.Show),
        Trigger_PutShow { ShowPlay: TARGETTPYE.Target, UnitType: UNITTYPE.Player } area => [(Gunner, area.Show)],

        ZombiePoint point => [(Zombie(point.Type == ZombiePoint.TYPE.Green ? Info.GetGreenName(point.ZombieNum) : NameOf(point.ZombieNum)), point.StartShow)],
        ZombieSpawnObj spawner => Zombies(spawner.SpawnZombieNum, spawner.info_Show),
        Trigger_Ready ambush => Zombies(ambush.SpawnZombieNum, [.. ambush.SpawnZombie_StartShow, .. ambush.SpawnZombie_PlaySpawn]),
        Ingame_ChallengeSpawn waves => Zombies(waves.Spawn_ZombieNum.SelectMany(round => round.SpawnNum), waves.Show_SpawnStart),
        Ingame_ChallengeNamed named => named.go_EnemyArray.SelectMany(round => Enumerable.Range(0, round.ChildCount).Select(i => (Of(round.Child(i).Get<ShowPlay>()), named.show_Start))),
        Quest_Challenge challenges => challenges.go_Named_Array.Select(named => (Of(named.Get<ShowPlay>()), (Info_ShowInfo?)challenges.show_Named_Idle)),
        _ => []
    };

    static IEnumerable<Info_ShowInfo?> ShowsOf(UnitBase unit) => [.. unit.ShowConnect?.ShowFile ?? [], .. unit.Virtual_Show_List];

    static IEnumerable<(Player?, Info_ShowInfo?)> On(ShowPlay? player, params IEnumerable<Info_ShowInfo?> shows)
    {
        var who = Of(player);
        return shows.Select(show => (who, show));
    }

    /// <summary>All that come that way have to know all of the shows.</summary>
    static IEnumerable<(Player?, Info_ShowInfo?)> Zombies(IEnumerable<int> kinds, params Info_ShowInfo?[] shows) =>
        kinds.Distinct().Select(kind => Zombie(NameOf(kind))).SelectMany(_ => shows.Distinct(), (zombie, show) => (zombie, show));

    /// <summary>The looks of a common kind move alike.</summary>
    static string NameOf(int kind) => kind is 0 or 1 ? $"Zombie_{kind:000}_00" : $"Zombie_{kind:000}";

    /// <summary>A kind that can't be read is told where it is called.</summary>
    static Player? Zombie(string name)
    {
        string path = "templates/Prefab/Chr/" + name;
        return Content.Exists(path + ".xml") && Content.Template(path) is { } template ? Of(template.Get<ShowPlay>()) : null;
    }

    static Player? Gunner => Living("gunner");

    static Player? Of(ShowPlay? player)
    {
        if (!player) return null;
        if (player.AnimationType == ShowPlay.ANITYPE.Humanoid && player.Ani_Humanoid)
            return player.Ani_Humanoid.Object.GetBelow<Figure>() is { Body.Length: > 0 } figure ? Living(figure.Body) : null;
        return player.AnimationType == ShowPlay.ANITYPE.Legacy && player.Ani_Legacy && player.Ani_Legacy.Known.Any() ? new($"clips/{player.Ani_Legacy.Clips}", [.. player.Ani_Legacy.Known], [], player.Ani_Legacy) : null;
    }

    /// <summary>None when not all of his clips can be read.</summary>
    static Player? Living(string body)
    {
        if (Content.Asset<FigureBody>("figures/" + body) is not { } figure) return null;
        var clips = figure.Clips.ToLookup(clip => clip.IsUpper, clip => clip.Name);
        return figure.LacksClips ? null : new(body, [.. clips[false]], [.. clips[true]]);
    }
}
