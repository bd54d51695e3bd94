namespace Nightward.Game;

/// How far a step of a show has come.
public enum SHOWPLAY_STATE
{
    Stand, Start, End
}
