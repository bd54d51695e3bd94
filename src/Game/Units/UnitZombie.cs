namespace Nightward.Game;

public sealed partial class UnitZombie : UnitBase;
