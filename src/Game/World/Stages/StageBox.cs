namespace Nightward.Game;

/// <summary>A box of a stage's ground in the side view, as its author wrote it. Whoever dresses the stage reads these.</summary>
public readonly record struct StageBox(StageBox.Kind What, float Left, float Right, float Bottom, float Top)
{
    public enum Kind
    {
        /// <summary>A slab to walk on: its top is a floor.</summary>
        Floor,
        /// <summary>Raised ground from one floor to another.</summary>
        Mass,
        /// <summary>Separates rooms or closes the stage.</summary>
        Wall,
        /// <summary>The side of a wall that can be climbed.</summary>
        Climb,
        /// <summary>Something low to jump over, or hanging to duck under.</summary>
        Obstacle
    }
}
