using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows an item that was won: a closed box drops in, rattles and springs open.</summary>
public sealed class Store_GetItem : Component
{
    /// <summary>The last of three boxes is open before the way out appears.</summary>
    const float RattleSeconds = 0.25f;
    /// <summary>A rune has little to tell.</summary>
    const float TallCard = 494, ShortCard = 350;
    const int FreeBox = 3;
    /// <summary>Where the description begins: below the upgrades, below the one number that counts, and alone.</summary>
    const float BelowUpgrades = -84, BelowWorth = -50, Alone = -18, Left = -144, ForSign = 12;

    public SceneObject go_Root = null!, go_Root_UpInfo = null!, go_Root_MeshUi_Box = null!, go_fx_OpenBox = null!, tm_MeshUiPos = null!, go_Count = null!;
    /// <summary>Boxes of weapons, armour and runes, and the one for blue stones.</summary>
    public SceneObject[] go_MeshUi_Box = null!;
    /// <summary>One for each upgrade that the item allows.</summary>
    public Sprite[] img_UpInfo = null!;
    public Label Label_Name = null!, Label_Lv = null!, Label_ItemInfo = null!, Label_Count = null!, Label_Slots = null!, Label_Worth = null!;
    public Sprite img_Card = null!, img_Worth = null!;
    /// <summary>They take the colour of the grade.</summary>
    public Sprite[] img_FreeItem_GetBg = null!;
    /// <summary>The last one to open gives the back key back.</summary>
    public bool AndroidBackKey_Active;

    /// <summary>Box grade 0 is a box for blue stones, 1 a bought one.</summary>
    public void SetItem(int _invenType, int[] _itemInfo, int _grade, float _delay)
    {
        go_Root.On = go_fx_OpenBox.On = go_Root_MeshUi_Box.On = false;
        Info.SceneObjectArray_Active(_grade == 0 ? FreeBox : _invenType, go_MeshUi_Box);
        ItemPicture.Place(SpawnPfList.Instance.GetItemModel(_itemInfo[Info.ITEMINFO_ItemType], _itemInfo[Info.ITEMINFO_ItemNum]), tm_MeshUiPos);
        var (level, name, lines) = BagWords.Describe(_itemInfo, true);
        bool gear = go_Root_UpInfo.On = _invenType != (int)EnumList.BAGMENU.Etc;
        Label_Lv.Text = gear ? $"{level}  {BagWords.GradeText(_itemInfo[Info.ITEMINFO_Grade])}" : level;
        Label_Name.Text = name;
        var (worth, other) = BagWords.WorthApart(lines);
        Label_Worth.Text = worth;
        (img_Worth.Image, img_Worth.Tint) = StatSigns.SignOf(lines[0].Kind);
        img_Worth.Object.On = gear;
        StatSigns.Write(Label_ItemInfo, other);
        Label_ItemInfo.Object.LocalPosition = gear ? new(Left, BelowUpgrades, 0) : worth.Length > 0 ? new(ForSign - Label_ItemInfo.Width / 2, BelowWorth, 0) : new(Left, Alone, 0);
        Label_Slots.Text = BagWords.SlotsText(_itemInfo);
        ui_FreeItemBg_Update(_itemInfo[Info.ITEMINFO_Grade]);
        img_Card.Height = go_Root_UpInfo.On ? TallCard : ShortCard;
        go_Root.LocalPosition = new(0, (img_Card.Height - TallCard) / 2, 0);
        Bag.ui_GradValue_Update(_itemInfo, img_UpInfo);
        Bag.ui_ItemUpValue_Update(_itemInfo[Info.ITEMINFO_UpgradeMax], img_UpInfo);
        int count = _itemInfo[Info.ITEMINFO_ItemCount];
        go_Count.On = count > 1;
        Label_Count.Text = "X " + Num.Grouped(count);
        Run(IE_Open(_delay));
    }

    void ui_FreeItemBg_Update(int _grade)
    {
        foreach (var sprite in img_FreeItem_GetBg) sprite.Tint = Bag_ItemBox.GradeColor(_grade) with { A = sprite.Tint.A };
    }

    IEnumerator<Wait> IE_Open(float delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(delay);
        go_Root_MeshUi_Box.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.GachaOpen);
        yield return Manager.WaitForSecondsIgnoreTimeScale(RattleSeconds);
        ShowUi();
    }

    public void ShowUi()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_End);
        go_Root_MeshUi_Box.On = false;
        go_Root.On = go_fx_OpenBox.On = true;
        if (Manager.Instance.sc_Menu is { } menu) menu.OnShake(0.3f, 20);
        if (AndroidBackKey_Active) Manager.Instance.SetAndroid_Back_Active(true);
    }
}
