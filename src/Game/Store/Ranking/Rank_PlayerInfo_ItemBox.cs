using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a ranker wears in one place.</summary>
public sealed class Rank_PlayerInfo_ItemBox : Component
{
    public SceneObject tm_MeshUiPos = null!, go_ItemUpInfo_Root = null!, go_MeshUi_Check = null!;
    public Label Label_ItemLv = null!;
    public Sprite img_Bg = null!;
    /// <summary>One for each upgrade step.</summary>
    public Sprite[] img_ItemUpInfo = null!;

    [NotAuthored] public int[] ItemInfo = new int[Info.ItemInfoCount];
    /// <summary>It holds an item.</summary>
    [NotAuthored] public bool Active;

    public bool SetItemInfo(int[] _itemInfo)
    {
        ItemInfo = _itemInfo;
        Active = _itemInfo.Length >= Info.ItemInfoCount && _itemInfo[Info.ITEMINFO_ItemType] >= 0;
        Info.HangCopy(tm_MeshUiPos, Active ? SpawnPfList.Instance.GetItemModel(_itemInfo[Info.ITEMINFO_ItemType], _itemInfo[Info.ITEMINFO_ItemNum]) : null);
        Label_ItemLv.Text = Active ? LevelText(_itemInfo[Info.ITEMINFO_ItemLv]) : "";
        img_Bg.Tint = Bag_ItemBox.GradeColor(Active ? _itemInfo[Info.ITEMINFO_Grade] : 0);
        SelectState(false);
        SetActive(Active && _itemInfo[Info.ITEMINFO_ItemType] != (int)EnumList.EQUIPWEAPON.Etc);
        if (!go_ItemUpInfo_Root.On) return Active;
        Bag.ui_GradValue_Update(_itemInfo, img_ItemUpInfo);
        Bag.ui_ItemUpValue_Update(_itemInfo[Info.ITEMINFO_UpgradeMax], img_ItemUpInfo);
        return true;
    }

    public void SelectState(bool _state) => go_MeshUi_Check.On = _state;

    /// <summary>Shows or hides the upgrade steps.</summary>
    public void SetActive(bool _state) => go_ItemUpInfo_Root.On = _state;
}
