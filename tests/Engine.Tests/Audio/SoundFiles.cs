using Nightward.Engine.Sounds;

namespace Nightward.Engine.Tests;

/// <summary>The recipes in content/, rendered as players hear them.</summary>
public class SoundFiles
{
    static SoundFiles()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "content", "sounds"))) folder = folder.Parent!;
        Content.Folder = Path.Combine(folder.FullName, "content");
    }

    [Fact]
    public void Every_effect_is_as_loud_as_it_says_without_clipping_or_a_click_at_its_end()
    {
        var wrong = new List<string>();
        foreach (string name in Recipes.EffectNames)
        {
            SoundRecipe recipe = Recipes.Effect(name);
            Clip clip = recipe.Takes()[^1];
            (float[] left, float[] right) = Sides(clip);
            float loud = Loudness.Peak(left, right), peak = left.Concat(right).Max(MathF.Abs);
            if (!(MathF.Abs(loud - recipe.Loud) < 1.5f)) wrong.Add($"{name} is {loud:F1} dB loud, not {recipe.Loud}");
            if (recipe.Loud is < -34 or > -9) wrong.Add($"{name} falls out of the mix with {recipe.Loud} dB");
            if (!(peak < 0.96f)) wrong.Add($"{name} clips");
            if (clip.Frames is < Clip.Rate / 50 or > Clip.Rate * 3) wrong.Add($"{name} is {clip.Frames / (float)Clip.Rate:F2} s long");
            if (MathF.Abs(left[0]) > 0.2f || MathF.Abs(left[^1]) > 0.002f) wrong.Add($"{name} clicks at its ends");
        }
        Assert.Empty(wrong);
        Assert.NotEmpty(Recipes.EffectNames);
    }

    [Fact]
    public void Every_track_is_written_without_a_mistake_and_long_enough_not_to_tire() =>
        Assert.All(Recipes.TrackNames.ToList(), name => Assert.InRange(Recipes.Music(name).Seconds, 60, 600));

    [Fact]
    public void The_music_stays_behind_the_effects() => Assert.All(Recipes.TrackNames.ToList(), name =>
    {
        (float[] left, float[] right) = Play(Recipes.Music(name), 60);
        Assert.InRange(Loudness.Whole(left, right), -28, -22);
        Assert.InRange(left.Concat(right).Max(MathF.Abs), 0.1f, 0.9f);
    });

    [Fact]
    public void A_track_begins_anew_without_a_gap_or_a_click()
    {
        var song = new Song("hum", "tempo 120\nsong a\ninstrument hum A3\nlayer l\nsine x1\nenv attack 0.05 sustain 1 release 0.1\nsection a 1\nhum A3 - - -");
        (float[] left, _) = Play(song, 2 * song.Seconds);
        var seam = left.AsSpan(2 * Clip.Rate - 400, 4000);
        float steepest = 0, loudest = 0;
        for (int i = 1; i < seam.Length; i++) (steepest, loudest) = (Math.Max(steepest, MathF.Abs(seam[i] - seam[i - 1])), Math.Max(loudest, seam[i]));
        Assert.InRange(steepest, 0.001f, 0.04f);
        Assert.InRange(loudest, 0.5f, 1);
    }

    static (float[], float[]) Play(Song song, float seconds)
    {
        var player = new SongPlayer(song);
        float[] block = new float[2 * player.Block], left = new float[(int)(seconds * Clip.Rate)], right = new float[left.Length];
        for (int i = 0; i < left.Length; i++)
        {
            int at = i % player.Block;
            if (at == 0) player.Play(block);
            (left[i], right[i]) = (block[2 * at], block[2 * at + 1]);
        }
        return (left, right);
    }

    static (float[], float[]) Sides(Clip clip)
    {
        float[] left = new float[clip.Frames], right = new float[clip.Frames];
        for (int i = 0; i < clip.Frames; i++) (left[i], right[i]) = (clip.Samples[2 * i] * clip.Level, clip.Samples[2 * i + 1] * clip.Level);
        return (left, right);
    }
}
