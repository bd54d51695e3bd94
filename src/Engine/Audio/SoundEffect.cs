namespace Nightward.Engine.Sounds;

/// An effect by name: its finished sound, once there is one, and when it was last heard.
sealed class SoundEffect(string name)
{
    /// So many copies may start within the same moment: more would only be louder.
    const int Together = 2;
    const float Moment = 0.035f;

    Clip? clip;
    double since = double.NegativeInfinity;
    int started;

    public string Name { get; } = name;

    public Clip? Clip
    {
        get => Volatile.Read(ref clip);
        set => Volatile.Write(ref clip, value);
    }

    public bool MayStart(double now)
    {
        if (now - since > Moment) (since, started) = (now, 0);
        return ++started <= Together;
    }
}
