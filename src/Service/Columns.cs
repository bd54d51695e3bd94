using System.Collections;

namespace Nightward.Service;

/// <summary>The columns of one write, in the order in which they were added: whole numbers and texts.</summary>
public sealed class Columns : IEnumerable<Columns.Cell>
{
    public readonly record struct Cell(string Name, string Value, bool IsNumber);

    readonly List<Cell> cells = [];

    public int Count => cells.Count;

    public void Add(string name, int value) => cells.Add(new(name, value.ToString(), true));

    public void Add(string name, string value) => cells.Add(new(name, value, false));

    public IEnumerator<Cell> GetEnumerator() => cells.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
