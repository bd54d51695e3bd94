using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How much of the light that is everywhere gets to a place on the houses: less below an upper floor, and where the wall meets one.</summary>
sealed class SceneryShade(StagePlan plan)
{
    const float Thick = 0.13f, Below = 1, Above = 0.25f, Edge = 0.5f;

    readonly StageBox[] slabs = [.. plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top - b.Bottom <= 0.6f && b.Top > 1)];

    internal bool Reaches(float left, float right, float low, float high)
    {
        foreach (var b in slabs)
            if (b.Left - Edge < right && b.Right + Edge > left && b.Top - Thick - Below < high && b.Top + Above > low) return true;
        return false;
    }

    internal float At(float x, float y)
    {
        float light = 1;
        foreach (var b in slabs)
        {
            float cover = Math.Clamp(MathF.Min(x - b.Left, b.Right - x) / Edge + 0.5f, 0, 1);
            if (cover <= 0) continue;
            float under = b.Top - Thick - y, over = y - b.Top;
            if (under > -Thick && under < Below) light *= 1 - 0.6f * cover * MathF.Pow(1 - MathF.Max(under, 0) / Below, 1.6f);
            else if (over >= 0 && over < Above) light *= 1 - 0.3f * cover * (1 - over / Above);
        }
        return light;
    }
}
