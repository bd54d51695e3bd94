using Nightward.Engine;

namespace Nightward.Game;

/// The three boxes to pick from after a stage.
public sealed partial class StageComplete_Reward : Component
{
    /// Positions of a reward record.
    public const int ItemInfoCount = 6, ITEMINFONUM_GETNUM = 0, ITEMINFONUM_ITEMTYPE = 1, ITEMINFONUM_ITEMNUM = 2,
        ITEMINFONUM_ITEMLV = 3, ITEMINFONUM_ITEMCOUNT = 4, ITEMINFONUM_ATTACKTYPE = 5;

    public const int RewardItem_Count = 3;

    public SceneObject[] go_RewardItem = [], tm_RewardItem_Pos = [], go_fx_Del = [], go_fx_Get = [];
    public SceneObject go_btn_GoMenu = null!;
    public StageComplete_RewardItem[] sc_StageComplete_RewardItem = [];
    public SceneObject tm_LerpEndPoint = null!;
    public SceneObject[] go_fx_LerpEnd = [];
    public SceneObject go_MeshUi_Bag = null!, go_FadeOut = null!;
    public SceneObject[] go_GetAll = [];
    public Label Label_GetAll_Price = null!, Label_GetAll_CashCm = null!;
    public Sprite img_GetAll_CashBg = null!;
    public ui_Shake Shake_GetAll_Cash = null!;
    public SceneObject go_ItemInfo = null!;
    public Label Label_ItemInfo_Name = null!, Label_ItemInfo_Info = null!;
    [NotAuthored] public int[,] Reward_ItemInfo = new int[RewardItem_Count, ItemInfoCount];

    /// -1 draws the boxes, 0 to 2 hold a reward of the tutorial.
    public void Open(int _tuto) => throw new NotImplementedException();
    public void Hide() => throw new NotImplementedException();
    public void btn_Select(SceneObject _go) => throw new NotImplementedException();
    public void ShowInfo(SceneObject _go) => throw new NotImplementedException();
    public void btn_GetAll_Ad() => throw new NotImplementedException();
    public void btn_GetAll_Cash() => throw new NotImplementedException();
    public void GetRewardItem(int _ignoreNum, int _itemBoxNum) => throw new NotImplementedException();
    /// One or two attack, armour and health runes, one of the others.
    public static int GetReward_RuneCount(int _runeNum) => _runeNum is >= 100 and <= 102 ? Rng.Int(1, 3) : 1;
    public bool GetInvenCheck(int _num) => throw new NotImplementedException();
    public bool GetInvenCheck_All() => throw new NotImplementedException();
}
