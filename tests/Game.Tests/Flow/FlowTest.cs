using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The game singleton in an empty world with player data and a balance table of zeros.</summary>
public abstract class FlowTest : IDisposable
{
    private protected readonly RulesWorld World = new();
    protected readonly Manager Manager;

    protected FlowTest()
    {
        Log.Clear();
        Manager = new SceneObject("0_Manager").Add<Manager>();
    }

    private protected Data_Manager Data => World.Data;

    /// <summary>Frames of a twentieth of a second.</summary>
    protected static void Run(float seconds)
    {
        for (int i = (int)MathF.Round(seconds * 20); i > 0; i--) Loop.Frame(0.05f);
    }

    public void Dispose()
    {
        Loop.Reset();
        GC.SuppressFinalize(this);
    }
}
