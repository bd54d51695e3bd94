using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>What each stage of the story takes of his health, on the average of several nights, and what is wrong with that. A single night is off by half and
/// more, and the middle one of three by nearly as much. So three nights find what is far off, and twelve hold the whole rule.</summary>
sealed class StageTolls
{
    const string IsQuiet = "# Quiet by intention:";
    const float Danger = 0.25f, EarlyDanger = 0.08f, Wall = 1, DeathsOfANight = 0.5f;
    const int Lessons = 0, Gentle = 4, SecondChapter = 8;

    readonly List<List<Toll>> chapters;
    readonly int nights, deaths;
    /// <summary>How much is left to it: the fewer nights, the more.</summary>
    readonly float luck;

    /// <param name="story">The rows of all nights.</param>
    public StageTolls(List<Night.Row> story, int nights, int[] chapterEnds)
    {
        chapters = [.. story.GroupBy(row => row.Stage).OrderBy(rows => rows.Key).Select(rows => new Toll(rows.Key, [.. rows.Select(row => row.Lost).Order()]))
            .GroupBy(toll => Array.FindIndex(chapterEnds, end => toll.Stage <= end)).Select(chapter => chapter.ToList())];
        (this.nights, deaths, luck) = (nights, story.Sum(row => row.Deaths), 9f / nights);
    }

    public void Judge(Action<string> tell)
    {
        foreach (var chapter in chapters) tell("health lost, by stage: " + string.Join(", ", chapter.Select(toll => $"{toll.Stage}: {Percent(toll.Average)}")));
        List<string> faults = [.. chapters.SelectMany(chapter => chapter).Select(Fault).Concat(chapters.Select(FaultOfBoss)).OfType<string>()];
        if (chapters[0][..Gentle].Average(toll => toll.Average) >= chapters[0][Gentle..].Average(toll => toll.Average)) faults.Add("the first chapter doesn't rise");
        if (deaths > nights * DeathsOfANight + luck) faults.Add($"he dies {deaths} times in {nights} nights");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    string? Fault(Toll toll)
    {
        float least = (toll.Stage < SecondChapter ? EarlyDanger : Danger) / (1 + luck), most = Wall * (1 + luck / 3);
        if (toll.Average > most) return $"{toll}: more than {Percent(most)} is a wall";
        return toll.Average >= least || toll.Stage == Lessons || File.ReadLines(Content.PathOf($"stages/NW2_Stage_{toll.Stage}.stage")).Any(line => line.StartsWith(IsQuiet))
            ? null
            : $"{toll}: less than {Percent(least)} is no danger. If he shall have a rest there, a line of its file says why: \"{IsQuiet} …\"";
    }

    string? FaultOfBoss(List<Toll> chapter)
    {
        var (boss, second) = (chapter[^1], chapter[..^1].OrderByDescending(toll => toll.Average).ElementAt(1));
        // two figures that are both off by luck
        return boss.Average * (1 + luck) < second.Average ? $"{boss}, but a boss belongs to the two dearest of his chapter, and its {second}" : null;
    }

    static string Percent(float part) => part.ToString("0 %", CultureInfo.InvariantCulture);

    /// <param name="Lost">In order, one for each night.</param>
    sealed record Toll(int Stage, float[] Lost)
    {
        public float Average { get; } = Lost.Average();

        public override string ToString() => $"stage {Stage} takes {Percent(Average)} of his health ({string.Join(", ", Lost.Select(Percent))})";
    }
}
