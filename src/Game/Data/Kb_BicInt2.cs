namespace Nightward.Game;

/// <summary>A pair of big numbers, a minimum and a maximum.</summary>
public sealed class Kb_BicInt2
{
    public readonly Kb_BicInt x, y;

    public Kb_BicInt2()
    {
        x = new();
        y = new();
    }

    public Kb_BicInt2(Kb_BicInt2 other)
    {
        x = new(other.x);
        y = new(other.y);
    }

    public Kb_BicInt2(int upValue)
    {
        x = new(0, upValue);
        y = new(0, upValue);
    }

    public Kb_BicInt2(int upValue, string[] txtUnit)
    {
        x = new(0, upValue, txtUnit);
        y = new(0, upValue, txtUnit);
    }

    public void AddCount(Kb_BicInt2 other)
    {
        x.AddCount(other.x);
        y.AddCount(other.y);
    }

    public void SubCount(Kb_BicInt2 other)
    {
        x.SubCount(other.x);
        y.SubCount(other.y);
    }

    public void SetMul(int factor)
    {
        x.SetMul(factor);
        y.SetMul(factor);
    }

    public void SetMul(float factor)
    {
        x.SetMul_float(factor);
        y.SetMul_float(factor);
    }
}
