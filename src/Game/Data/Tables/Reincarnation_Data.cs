namespace Nightward.Game;

/// <summary>How often the player was reborn, and the stars that gave.</summary>
public sealed class Reincarnation_Data
{
    public int Count, Star_Nor, Star_Rare, AddCount_Star_Nor, AddCount_Star_Rare;
}
