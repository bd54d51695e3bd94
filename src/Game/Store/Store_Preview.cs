/*
 * Answers false whenever it is asked, without looking at any state.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// Suggests a costume.
public sealed partial class Store_Preview : Component
{
    public bool Preview_CostumeStat() => false;
}
