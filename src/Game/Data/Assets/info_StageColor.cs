using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The colours of the sky behind a stage.</summary>
[Agreed]
public sealed class info_StageColor : DataAsset
{
    public List<Color> Color_Up = [], Color_Down = [];
}
