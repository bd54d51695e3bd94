using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Logs the seconds between the timer's start and its stop: put there the call that you want timed.</summary>
[Agreed]
public sealed class TestMethod : Component
{
    readonly ElapsedTimer GetT = new();

    public override void Shown()
    {
        GetT.Start();
        GetT.Stop();
        Log.Info(GetT.Duration.ToString("0.#########", CultureInfo.InvariantCulture));
    }
}
