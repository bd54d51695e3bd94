namespace Nightward.Game;

/// <summary>A design table while it is read: what is wrong in it is told with the place of its row.</summary>
class Chart(string name)
{
    /// <summary>In a sheet the names of the columns come first.</summary>
    public const int FirstRow = 2;

    public string Name => name;

    /// <summary>Those that the game has looked for.</summary>
    public HashSet<string> Columns { get; } = [];

    public virtual string PlaceOf(int row) => $"chart {name}, row {row}";
}
