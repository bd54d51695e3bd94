namespace Nightward.Engine;

/// <summary>Settings of this machine by key. A missing key reads as 0 or as an empty text.</summary>
public static class Preferences
{
    static readonly Dictionary<string, StoredValue> held = [];
    static readonly HashSet<string> changed = [];

    public static int GetInt(string key) => Get(key).Int;
    public static float GetFloat(string key) => Get(key).Float;
    public static string GetText(string key) => Get(key).Text ?? "";
    public static bool Has(string key) => held.ContainsKey(key);

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static void Delete(string key)
    {
        if (held.Remove(key)) changed.Add(key);
    }

    public static void DeleteAll(params string[] but)
    {
        foreach (string key in held.Keys.Except(but).ToList()) Delete(key);
    }

    static StoredValue Get(string key) => held.GetValueOrDefault(key);

    static void Set(string key, StoredValue value)
    {
        if (Get(key) == value) return;
        held[key] = value;
        changed.Add(key);
    }

    internal static bool Changed => changed.Count > 0;

    internal static void WriteChanged(BinaryWriter to)
    {
        foreach (string key in changed) Write(to, key, Get(key));
    }

    internal static void WriteAll(BinaryWriter to)
    {
        foreach (var (key, value) in held) Write(to, key, value);
    }

    static void Write(BinaryWriter to, string key, StoredValue value)
    {
        to.Write((byte)Storage.Entry.Preference);
        to.Write(key);
        value.Write(to);
    }

    internal static void Recall(string key, StoredValue value)
    {
        if (value.Exists) held[key] = value;
        else held.Remove(key);
    }

    internal static void Written() => changed.Clear();

    internal static void Forget()
    {
        held.Clear();
        changed.Clear();
    }
}
