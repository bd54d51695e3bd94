namespace Nightward.Engine.Sounds;

/// <summary>An effect by name: its finished takes, once there are some, and when it was last heard.</summary>
sealed class SoundEffect(string name)
{
    /// <summary>So many copies may start within the same moment: more would only be louder.</summary>
    const int Together = 2;
    const float Moment = 0.035f;

    Clip[] takes = [];
    double since = double.NegativeInfinity;
    int started, last;

    public string Name { get; } = name;

    public Clip[] Takes
    {
        get => Volatile.Read(ref takes);
        set => Volatile.Write(ref takes, value);
    }

    /// <summary>Never the same take twice in a row.</summary>
    public Clip? Next(ref Dice dice)
    {
        Clip[] all = Takes;
        if (all.Length > 1) last = (last + 1 + (int)(dice.Next() * (all.Length - 1))) % all.Length;
        return all.Length == 0 ? null : all[last];
    }

    public bool MayStart(double now)
    {
        if (now - since > Moment) (since, started) = (now, 0);
        return ++started <= Together;
    }
}
