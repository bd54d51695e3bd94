using Nightward.Engine.Sounds;

namespace Nightward.Engine.Tests;

/// The recipes in content/, rendered as players hear them.
public class SoundFiles
{
    static SoundFiles()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "content", "sounds"))) folder = folder.Parent!;
        Content.Folder = Path.Combine(folder.FullName, "content");
    }

    [Fact]
    public void EveryEffectIsAsLoudAsItSaysWithoutClippingOrAClickAtItsEnd()
    {
        var wrong = new List<string>();
        foreach (string name in Recipes.EffectNames)
        {
            SoundRecipe recipe = Recipes.Effect(name);
            Clip clip = recipe.Render();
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

    static (float[], float[]) Sides(Clip clip)
    {
        float[] left = new float[clip.Frames], right = new float[clip.Frames];
        for (int i = 0; i < clip.Frames; i++) (left[i], right[i]) = (clip.Samples[2 * i] * clip.Level, clip.Samples[2 * i + 1] * clip.Level);
        return (left, right);
    }
}
