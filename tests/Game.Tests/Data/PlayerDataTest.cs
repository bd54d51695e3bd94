using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>An empty world with the player's data in it; files live in memory.</summary>
public abstract class PlayerDataTest : IDisposable
{
    protected Data_Manager Data;

    protected PlayerDataTest()
    {
        Clear();
        Log.Clear();
        Data = NewData();
    }

    /// <summary>As after a restart, before anything is loaded.</summary>
    protected static Data_Manager NewData() => new SceneObject("data").Add<Data_Manager>();

    static void Clear()
    {
        Loop.Reset();
        Storage.Close();
    }

    public virtual void Dispose()
    {
        Clear();
        GC.SuppressFinalize(this);
    }
}
