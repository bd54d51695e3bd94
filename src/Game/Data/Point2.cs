namespace Nightward.Game;

/// <summary>Two whole numbers passed around as one: a bag and its slot, an item type and number, a rune and its grade.</summary>
public sealed class Point2
{
    public int x, y;

    public Point2(int x, int y)
    {
        this.x = x;
        this.y = y;
    }
}
