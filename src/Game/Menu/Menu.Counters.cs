using Nightward.Engine;

namespace Nightward.Game;

/// Goods, stage keys and stars as the menu shows them.
public sealed partial class Menu
{
    public Label Label_StarNormalCount = null!, Label_StarRareCount = null!;
    /// Where stars fly to; shown anew when one arrives.
    public SceneObject tm_StarPos = null!;
    /// Money and cash.
    public Label[] Label_GoodsCount = null!;
    public Label Label_StageKeyCount = null!;

    /// What the counters show while new stars fly in.
    [NotAuthored] public int TotalShaodowStarNormal, TotalShaodowStarRare;

    static string Grouped(int value) => Num.Text(value, "#,##0");

    public void ui_Goods_Update()
    {
        Label_GoodsCount[0].Text = Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Label_GoodsCount[1].Text = Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount));
    }

    public void ui_StageKeyCount_Update() => Label_StageKeyCount.Text = Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey)) + "/60";

    public void StarCount_Update()
    {
        Data.StarCount_Nor_Use = Skill_Manager.Instance.GetUseStarNormal_Count_Total();
        Data.StarCount_Rare_Use = Skill_Manager.Instance.GetUseStarRare_Count_Total();
        Data.StarCount_Nor_Total = Game.GetStageStarNormal_Total(0, true);
        Data.StarCount_Rare_Total = Game.GetStageStarRare_Total(0, true);
    }

    /// Unspent stars, then all that were earned.
    public void ui_StarCount_Update()
    {
        ShowStars(Label_StarNormalCount, Data.StarCount_Nor_Total - Data.StarCount_Nor_Use, Data.StarCount_Nor_Total);
        ShowStars(Label_StarRareCount, Data.StarCount_Rare_Total - Data.StarCount_Rare_Use, Data.StarCount_Rare_Total);
    }

    static void ShowStars(Label label, int first, int second) => label.Text = $"{Grouped(first)} / {Grouped(second)}";

    /// Takes newly won stars out of the counter, so that they can fly in.
    public void ui_MoveStar()
    {
        if (!Game.GetObtainStar())
        {
            ui_StarCount_Update();
            return;
        }
        TotalShaodowStarNormal = Data.StarCount_Nor_Total - Game.GetObtainStarInfo().Take(3).Count(won => won);
        ShowStars(Label_StarNormalCount, TotalShaodowStarNormal - Data.StarCount_Nor_Use, TotalShaodowStarNormal);
        Game.bAllStageLv = false;
        Game.SetObtainStar(false);
    }

    public void ui_MoveStarNoraml_DeathEvent()
    {
        StarArrived(ref TotalShaodowStarNormal);
        ShowStars(Label_StarNormalCount, Data.StarCount_Nor_Total - Data.StarCount_Nor_Use, Data.StarCount_Nor_Total);
    }

    public void ui_MoveStarRare_DeathEvent()
    {
        StarArrived(ref TotalShaodowStarRare);
        ShowStars(Label_StarRareCount, Data.StarCount_Rare_Total - Data.StarCount_Rare_Use, Data.StarCount_Rare_Total);
    }

    void StarArrived(ref int count)
    {
        tm_StarPos.On = false;
        tm_StarPos.On = true;
        count++;
        Game.ObtainStar_Init();
    }

    public void HideMoveStar() { }
}
