using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>What he does with stars and runes.</summary>
sealed partial class SensiblePlayer
{
    static readonly int[] runesHeLikes = [Info.RuneNum_Attack, Info.RuneNum_Hp, Info.RuneNum_Def];

    /// <summary>What a level is worth to him; a gun's skills only while he carries it.</summary>
    static float Liking(Widget_btn_Skill skill) => skill.SkillType switch
    {
        SKILL.Bag => skill.Bought == 0 ? 10 : 0,
        SKILL.Bandage => skill.Bought == 0 ? 10 : 0,
        SKILL.Hp or SKILL.Def or SKILL.BandagePower => 1.5f,
        SKILL.Gun_Power or SKILL.DoubleAttack when Carries(skill.GroupNum) => 1,
        SKILL.Gun_Speed or SKILL.Gun_Bullet when Carries(skill.GroupNum) => 0.6f,
        _ => 0
    };

    static bool Carries(int gun) => Piece.Worn.Any(piece => piece.IsGun && piece.Number == gun);

    /// <summary>He saves up for the best of each kind of star.</summary>
    bool Learn()
    {
        var skills = Skill_Manager.Instance;
        if (!FileSaveLoad.GetTuto(TUTOLIST.Skill)) return false;
        Skill_View tree = skills.sc_Skill_View!;
        if (!tree.Get_Alarm_SkillView()) return false;
        var wish = tree.sc_Widget_btn_Skill_List.Where(skill => skill.IsOpen && skill.Bought < Info.SkillUpMax && Liking(skill) > 0)
            .OrderBy(skill => Price(skill) / Liking(skill)).DistinctBy(IsNormal).FirstOrDefault(skill => Price(skill) <= Stars(IsNormal(skill)));
        if (!wish) return false;
        Press(Skills);
        Press(wish.Get<Widget>()!);
        Press("btn_Upgrade", "btn_Buy");
        GameRun.Run(1);
        return Paid();

        static int Price(Widget_btn_Skill skill) => GetUpgradePrice(skill.SkillType, skill.SkillType_Int, skill.Bought);
        bool IsNormal(Widget_btn_Skill skill) => skills.Skill_StarType_Nor[skill.SkillType_Int];
        int Stars(bool normal) => normal ? Game.GetStageStarNormal_Total(0, true) - skills.GetUseStarNormal_Count_Total()
            : Game.GetStageStarRare_Total(0, true) - skills.GetUseStarRare_Count_Total();
    }

    /// <summary>In the order of the rune window's list.</summary>
    static List<Piece> RuneStacks() =>
    [
        .. Enumerable.Range(0, 64).Select(slot => new Piece((int)BAGMENU.Etc, slot, Game.GetInventory((int)BAGMENU.Etc, slot)))
            .Where(stack => stack.Item[Info.ITEMINFO_ItemType] >= 0 && ZItem.GetRune(stack.Number) && stack.Item[Info.ITEMINFO_ItemCount] > 0)
    ];

    static void PickRune(Piece stack)
    {
        Rune_View window = Menu.sc_Rune_View!;
        while (!window.InvenNum.Contains(stack.Slot)) Press("go_btn_RuneListChagne@1");
        Press($"sc_RuneListBox@{Array.IndexOf(window.InvenNum, stack.Slot)}");
    }

    static bool JoinRunes()
    {
        if (!Widgets.FindShown(Runes) || RuneStacks().Find(stack => stack.Item[Info.ITEMINFO_ItemCount] >= Info.RuneUpgrade_Price) is not { } five) return false;
        Press(Runes);
        PickRune(five);
        Press("btn_Action@1");
        Leave();
        return true;
    }

    /// <summary>Fills an empty socket, or empties one for a better rune.</summary>
    static bool SetRune()
    {
        int[,] sockets = Rune_Manager.Instance.RuneInfo;
        var rune = RuneStacks().Where(stack => runesHeLikes.Contains(stack.Number) && Rune_View.RuneEquip_Check(stack.Number)).MaxBy(stack => stack.Level);
        int socket = Enumerable.Range(0, Rune_View.SocketCount).Where(Rune_View.GetUnLock).MinBy(LevelIn);
        if (!Widgets.FindShown(Runes) || rune is null || rune.Level <= LevelIn(socket)) return false;
        Press(Runes, $"sc_Rune_Socket@{socket}");
        if (LevelIn(socket) < 0) PickRune(rune);
        Press(LevelIn(socket) < 0 ? "btn_Action@0" : "btn_Action@2");
        Leave();
        return true;

        int LevelIn(int socket) => sockets[socket, Info.RUNEINFO_Num] < 0 ? -1 : sockets[socket, Info.RUNEINFO_Lv];
    }
}
