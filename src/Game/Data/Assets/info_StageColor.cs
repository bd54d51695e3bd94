using Nightward.Engine;

namespace Nightward.Game;

/// The colours of the sky behind a stage.
public sealed class info_StageColor : DataAsset
{
    public List<Color> Color_Up = [], Color_Down = [];
}
