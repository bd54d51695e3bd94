using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How a service finds its one instance: kept while it lives, else looked up in the loaded scenes.</summary>
static class Services
{
    /// <summary>Makes the service when no scene has it, but gives none while a scene is taken down.</summary>
    internal static T Get<T>(ref T? held, string name) where T : Component, new()
    {
        if (held) return held;
        held = World.First<T>();
        if (!held && !Scenes.IsChanging) held = new SceneObject(name).Add<T>();
        return held!;
    }
}
