namespace Nightward.Game;

/// <summary>How far a step of a show has come.</summary>
public enum SHOWPLAY_STATE
{
    Stand, Start, End
}
