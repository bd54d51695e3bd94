namespace Nightward.Game;

/// <summary>Shows the player's money, or what he can afford, in a window behind which he goes on earning.</summary>
interface IHearsOfMoney
{
    void MoneyCame();
}
