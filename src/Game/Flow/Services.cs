using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How a service finds its one instance: kept while it lives, else looked up in the loaded scenes.</summary>
static class Services
{
    /// <summary>Makes the service when no scene has it, but not while a scene is taken down.</summary>
    internal static T Get<T>(ref T? held, string name) where T : Component, new()
    {
        if (held) return held;
        held = World.First<T>();
        if (held) return held;
        if (Scenes.IsChanging) throw new InvalidOperationException($"There is no {typeof(T).Name} any more: its scene is being taken down");
        return held = new SceneObject(name).Add<T>();
    }

    /// <summary>The living one, for code that runs only where it must be there; else one error that says what is missing and when it comes.</summary>
    internal static T Need<T>([NotNull] T? held, string missing, [CallerArgumentExpression(nameof(held))] string name = "") where T : Component =>
        held ? held : throw new InvalidOperationException($"{missing}. Where it may be absent, ask first: if (manager.{name})");
}
