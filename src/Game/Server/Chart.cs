using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A design table while it is read: what is wrong in it is told with the place of its row.</summary>
class Chart(string name)
{
    /// <summary>In a sheet the names of the columns come first.</summary>
    public const int FirstRow = 2;

    public string Name => name;

    /// <summary>Those that the game has looked for.</summary>
    public HashSet<string> Columns { get; } = [];

    /// <summary>Where the rows are numbered by their places, one that was put in or taken out has moved all below it.</summary>
    public static void FindMoved(string file, IEnumerable<(string Number, int Line)> rows)
    {
        int place = FirstRow;
        foreach (var (number, line) in rows)
        {
            if (number != $"{place}")
            {
                if (place == FirstRow) return;
                throw new ContentError(file, line, $"row {place} is numbered \"{number}\": fill in empty rows, never insert or remove one");
            }
            place++;
        }
    }

    public virtual string PlaceOf(int row) => $"chart {name}, row {row}";
}
