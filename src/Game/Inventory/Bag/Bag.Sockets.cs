using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A look at the third bag in which nothing can be chosen, beside the runes that wait there for a socket.</summary>
public sealed partial class Bag
{
    static readonly ETC_ITEMTYPE[] runes =
        [ETC_ITEMTYPE.Rune_Attack, ETC_ITEMTYPE.Rune_Def, ETC_ITEMTYPE.Rune_Hp, ETC_ITEMTYPE.Rune_Heal_Death,
            ETC_ITEMTYPE.Rune_Heal_Hit, ETC_ITEMTYPE.Rune_DoublePower];

    public SceneObject go_win_Socket = null!;
    /// <summary>One for each kind of rune.</summary>
    public SceneObject[] tm_Socket_Rune = null!;
    public Label[] Label_Socket_Name = null!, Label_Socket_Count = null!;

    /// <summary>Where he came from.</summary>
    (int Bag, int Slot) beforeSockets;

    public void btn_Skill_Socket_Change_Open()
    {
        Click();
        beforeSockets = (MenuSelectNum, Math.Max(GetItemSelectNum(), Info.ItemCount * MenuPage));
        sc_Bag_Skill_Socket_View.btn_Hide();
        SetMode(MODE.Socket_Skill);
        MenuPage = 0;
        MenuSelect(Etc);
        for (int kind = 0; kind < runes.Length; kind++)
        {
            int rune = (int)runes[kind];
            MeshUi_Socket_Update(rune, tm_Socket_Rune[kind]);
            Label_Socket_Name[kind].Text = Rune_Manager.GetRuneName(rune);
            Label_Socket_Count[kind].Text = Num.Grouped(Enumerable.Range(0, UsableSlots)
                .Where(slot => Game.GetInventory(Etc, slot, Info.ITEMINFO_ItemNum) == rune).Sum(slot => Game.GetInventory(Etc, slot, Info.ITEMINFO_ItemCount)));
        }
    }

    public void btn_Skill_Socket_Change_Close() => Skill_Socket_Change_Close(beforeSockets.Bag, beforeSockets.Slot);

    public void Skill_Socket_Change_Close(int _invenType, int _invenNum)
    {
        SetMode(MODE.ItemSelect);
        Tabs_Slide(true);
        MenuPage = _invenNum / Info.ItemCount;
        MenuSelect(_invenType);
        ItemSelect(_invenNum % Info.ItemCount);
    }

    public static void MeshUi_Socket_Update(int _itemNum, SceneObject _tm) =>
        ItemPicture.Place(SpawnPfList.Instance.GetItemModel((int)EQUIPWEAPON.Etc, _itemNum), _tm);

    /// <summary>The pictures of an item's skills; a slot below 0 empties the holders.</summary>
    public static void MeshUi_Socket_Skill_Update(int _invenType, int _invenNum, SceneObject[] _tm_Socket, SceneObject[] _tm_Skill)
    {
        foreach (var holder in _tm_Socket) holder.DestroyChildren();
        int skills = _invenNum < 0 ? 0 : Game.GetInventory(_invenType, _invenNum, Info.ITEMINFO_SkillCount);
        for (int i = 0; i < _tm_Skill.Length; i++)
        {
            int skill = i < skills ? Game.GetInventory(_invenType, _invenNum, Info.ITEMINFO_Skill0 + i) : -1;
            ItemPicture.Place(skill > i ? SpawnPfList.Instance.GetSkillPf(skill) : null, _tm_Skill[i]);
        }
    }
}
