using Nightward.Engine;

namespace Nightward.Game;

/// The account's upgrades: five kinds of equipment, each paid in three currencies.
public sealed partial class Bag_Upgrade_New : Component
{
    public enum TYPE { Gun, Hammer, Hat, Body, Panth }
    public enum SKILLINFO { NUM, LV }

    /// The percentage of a level. Every 21st level raises what the next ones give.
    public static int GetStatValue(int _lv)
    {
        int value = 0;
        for (int level = 1; level <= _lv; level++) value += 1 + level / 21;
        return value;
    }
}
