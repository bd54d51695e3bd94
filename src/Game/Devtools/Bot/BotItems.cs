using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;

namespace Nightward.Game;

/// <summary>Bandages when he is low; mines, magazines and the companion against crowds and bosses.</summary>
sealed class BotItems(BotKeys keys, BotFoes foes, BotNerves nerves)
{
    const float Low = 0.5f, MinePause = 5, MineReach = 1.3f, Near = 2.5f;
    const int Crowd = 4;

    float low, sinceMine = MinePause;
    int mines;

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    internal void Use(float delta)
    {
        low = Gunner.CurrentHp < Gunner.Hp * Low ? low + delta : 0;
        sinceMine = Gunner.EtcItem_MineCount < mines ? 0 : sinceMine + delta;
        mines = Gunner.EtcItem_MineCount;
        bool pressed = foes.Target is { } foe && (foe.bBoss || foes.Within(Near) >= Crowd) && !Gunner.isClimb() && !Gunner.isJump();
        if (pressed && BotArms.Has(BTNLIST.btn_D) && Manager.Instance.bBtnD_Active) keys.Tap(BotKeys.Companion);
        if (!BotArms.Has(BTNLIST.btn_Item)) return;
        if (low > nerves.Delay && CanHeal) Take(SKILL.Bandage);
        else if (pressed && mines > 0 && sinceMine > MinePause && foes.Within(MineReach) > 0) Take(SKILL.EtcItem_Mine);
        else if (pressed && Gunner.EtcItem_MagizineCount > 0 && !Gunner.Skill_Etc_SpeedMul && BotArms.IsLoaded) Take(SKILL.EtcItem_Magazine);
    }

    static bool CanHeal => Gunner.EtcItem_BandageCount > 0 && Gunner.EtcItem_Time_List is [<= 0, ..] && !UnitPlayer.OnMission(Info.StageMission_NoBandage);

    void Take(SKILL item)
    {
        if (Gunner.EtcItem_List.IndexOf(item) is >= 0 and var place) keys.Tap(place == Gunner.EtcItem ? BotKeys.Item : BotKeys.NextItem);
    }
}
