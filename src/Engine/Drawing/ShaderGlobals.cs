namespace Nightward.Engine;

/// <summary>Values by name that every shader sees in all that is drawn afterwards.</summary>
public static class ShaderGlobals
{
    /// <summary>Two that the drawing goes by itself, 0 until they are set: how far all behind the plane of play steps back (1, or more),
    /// and how much of the line round who has an outline is drawn (1 for all of it).</summary>
    public const string Recede = "_Recede", Plays = "_Plays";

    static readonly Dictionary<string, float[]> values = [];

    public static void Set(string name, float value) => Room(name, 1)[0] = value;

    /// <summary>Takes the numbers over: the array stays the caller's.</summary>
    public static void Set(string name, float[] value) => value.CopyTo(Room(name, value.Length), 0);

    public static void Set(string name, Color value)
    {
        var room = Room(name, 4);
        room[0] = value.R;
        room[1] = value.G;
        room[2] = value.B;
        room[3] = value.A;
    }

    public static float GetFloat(string name) => values.TryGetValue(name, out var v) ? v[0] : 0;
    public static ReadOnlySpan<float> GetFloats(string name) => values.GetValueOrDefault(name);

    internal static float[]? Find(string name) => values.GetValueOrDefault(name);

    static float[] Room(string name, int length)
    {
        if (!values.TryGetValue(name, out var room) || room.Length != length) values[name] = room = new float[length];
        return room;
    }
}
