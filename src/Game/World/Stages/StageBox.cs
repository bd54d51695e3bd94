namespace Nightward.Game;

/// A box of a stage's ground in the side view, as its author wrote it. Whoever dresses the stage reads these.
public readonly record struct StageBox(StageBox.Kind What, float Left, float Right, float Bottom, float Top)
{
    public enum Kind
    {
        /// A slab to walk on: its top is a floor.
        Floor,
        /// Raised ground from one floor to another.
        Mass,
        /// Separates rooms or closes the stage.
        Wall,
        /// The side of a wall that can be climbed.
        Climb,
        /// Something low to jump over, or hanging to duck under.
        Obstacle
    }
}
