using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Neighbours are told apart by their clothes, their build and the colour of their skin.</summary>
sealed partial class ZombieFigure
{
    /// <summary>What those kinds wear that come in crowds.</summary>
    static readonly string[][] wardrobe =
    [
        [.. Enumerable.Range(0, Info.CommonLooks).Select(n => $"zombie_000_{n:00}")],
        [.. Enumerable.Range(0, Info.CommonLooks).Select(n => $"zombie_001_{n:00}")],
        ["zombie_002", "zombie_002_01"],
        ["zombie_003", "zombie_003_01", "zombie_003_02"],
        ["zombie_005", "zombie_005_01"]
    ];

    /// <summary>Ordinary, tall and lean, short and broad, for kinds whose bodies don't differ by themselves; and how far each turns to the viewer or away.</summary>
    static readonly (Vector3 Size, float Turn)[] builds = [(Vector3.One, 0), (new(0.95f, 1.13f, 0.95f), 14), (new(1.14f, 0.94f, 1.14f), -12)];
    static readonly Color[] complexions = [Color.White, new(1.16f, 1.02f, 0.8f), new(0.76f, 0.88f, 0.96f)];

    /// <summary>All that its kind may wear.</summary>
    string[]? clothes;
    int complexion;

    /// <summary>Crawlers have other things to do with their arms.</summary>
    bool IsCommon => clothes is not null && clothes != wardrobe[^1];

    void Prepare()
    {
        clothes = body ? Array.Find(wardrobe, looks => looks.Contains(body.Body)) : null;
        foreach (string look in clothes ?? []) Content.Asset<FigureBody>("figures/" + look)?.Prepare();
    }

    /// <summary>Neighbours don't share a face: who comes in crowds takes the look of its kind that is seen least around it, and then the colour.</summary>
    void Dress()
    {
        if (!body) return;
        Span<float> seen = stackalloc float[clothes?.Length ?? 0], here = stackalloc float[complexions.Length];
        foreach (var other in Manager.Instance.ZombieList)
            if (other != unit && other.Figure.body is { } theirs && theirs && Array.IndexOf(clothes ?? [], theirs.Body) is >= 0 and var look) seen[look] += 1 / (1 + other.GetDist(Object.Position.X));
        if (clothes is not null && Rarest(seen, Array.IndexOf(clothes, body.Body)) is var rarest && clothes[rarest] != body.Body)
        {
            body.Body = clothes[rarest];
            if (acts) acts.Relearn();
        }
        foreach (var other in Manager.Instance.ZombieList)
            if (other != unit && other.Figure.body is { } theirs && theirs && theirs.Body == body.Body) here[other.Figure.complexion]++;
        complexion = IsOneOfMany ? Rarest(here, 0) : 0;
    }

    static int Rarest(Span<float> seen, int rarest)
    {
        for (int i = 0; i < seen.Length; i++)
            if (seen[i] < seen[rarest]) rarest = i;
        return rarest;
    }

    /// <summary>No two neighbours are built alike, or stand in one row. Who throws is as its template has it: that starts in the hand, which has its height.</summary>
    void TakeBuild()
    {
        int number = Manager.Instance.ZombieList.Count;
        row = unit.Size.Y <= Low ? 0 : number % Rows;
        throws = Array.Exists(unit.AttackType, attack => attack.Shot.Length > 0);
        own = authored with { Tint = complexions[complexion] };
        if (!IsOneOfMany || throws) return;
        var (size, way) = builds[number % builds.Length];
        if (clothes is not { Length: Info.CommonLooks }) own = own with { Scale = own.Scale * size };
        if (turn is null) own = own with { Turn = Turn.Degrees(0, way, 0) * own.Turn };
    }

    /// <summary>What it is full of: the colour of its skin, only more so, and never so dark that it is lost on a floor at night.</summary>
    internal Color Goo
    {
        get
        {
            const float Rich = 2.1f, Bright = 0.9f, Least = 0.8f, Seen = 0.55f;
            if (!body) return Color.White;
            var (red, green, blue, _) = body.ColorOf("skin") * complexions[complexion];
            float grey = (red + green + blue) / 3, most = Strong(MathF.Max(red, MathF.Max(green, blue))), bright = MathF.Max(Bright, Least / MathF.Max(most, 0.1f));
            (red, green, blue) = (bright * Strong(red), bright * Strong(green), bright * Strong(blue));
            // blue and violet look darker than they are
            float seen = 0.3f * red + 0.59f * green + 0.11f * blue;
            return Color.Blend(new(red, green, blue), Color.White, MathF.Max(Seen - seen, 0) / (1 - seen));
            float Strong(float part) => MathF.Max(grey + (part - grey) * Rich, 0);
        }
    }

    /// <summary>What a shot tears off: the colour of its clothes, or of its skin without them, and so dull that no shred is taken for fire, or a white one for popcorn. Dark cloth is lighter than it was worn, or its shreds would be flies.</summary>
    internal Color Lint
    {
        get
        {
            const float Grey = 0.45f, Worn = 0.85f, Brightest = 0.56f, Least = 0.36f;
            var (red, green, blue, _) = body && body.ColorOf("shirt") is var shirt && shirt != Color.White ? shirt : Goo;
            float light = (red + green + blue) / 3, worn = MathF.Min(Worn, Brightest / MathF.Max(light, 0.1f)), seen = light * worn;
            var dull = Color.Blend(new(red, green, blue), new(light, light, light), Grey);
            return Color.Blend(dull * worn, Color.White, MathF.Max(Least - seen, 0) / (1 - seen));
        }
    }
}
