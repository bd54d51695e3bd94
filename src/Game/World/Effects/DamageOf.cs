using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Whom a number tells of, and so high over his head it stands.</summary>
public readonly record struct DamageOf(SceneObject? Head, float Height)
{
    /// <summary>Hardly worth a look: it is small.</summary>
    public bool IsSlight { get; init; }

    /// <summary>Half the width of a boss's head: his numbers stand before it, on the gunner's side, and are the larger the greater a part of his health was lost.</summary>
    public float HalfHead { get; init; }

    /// <summary>The part of his health.</summary>
    public float Lost { get; init; }

    /// <summary>Real seconds until the blow is seen to arrive.</summary>
    public float Late { get; init; }
}
