namespace Nightward.Game;

public sealed partial class Manager
{
    /// The game's now. It comes from the server, never from the device.
    public DateTime ServerTime;

    public DateTime GetCurrentTime() => ServerTime;

    public int GetCurrentTime_Second() => Info.GetTime_DateTimeToSecond(ServerTime);
}
