using Nightward.Engine;

namespace Nightward.Game.Tests;

/// An empty world with the player's data in it; files live in memory.
public abstract class PlayerDataTest : IDisposable
{
    protected Data_Manager Data;

    protected PlayerDataTest()
    {
        Clear();
        Log.Clear();
        Data = NewData();
    }

    /// As after a restart, before anything is loaded.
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
