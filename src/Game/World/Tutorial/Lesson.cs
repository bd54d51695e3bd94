using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Takes an area away that teaches what the player has been taught before.</summary>
public sealed class Lesson : Component
{
    public TUTOLIST Tuto;

    public override void Shown()
    {
        if (FileSaveLoad.GetTuto(Tuto)) Object.On = false;
    }
}
