using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Goods, stage keys and stars as the menu shows them.</summary>
public sealed partial class Menu
{
    public Label Label_StarNormalCount = null!, Label_StarRareCount = null!;
    /// <summary>Where stars fly to; shown anew when one arrives.</summary>
    public SceneObject tm_StarPos = null!;
    /// <summary>Money and cash.</summary>
    public Label[] Label_GoodsCount = null!;
    public Label Label_StageKeyCount = null!;

    /// <summary>What the counters show while new stars fly in.</summary>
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

    /// <summary>Unspent stars, then all that were earned.</summary>
    public void ui_StarCount_Update()
    {
        ShowStars(Label_StarNormalCount, Data.StarCount_Nor_Total - Data.StarCount_Nor_Use, Data.StarCount_Nor_Total);
        ShowStars(Label_StarRareCount, Data.StarCount_Rare_Total - Data.StarCount_Rare_Use, Data.StarCount_Rare_Total);
    }

    static void ShowStars(Label label, int first, int second) => label.Text = $"{Grouped(first)} / {Grouped(second)}";

    /// <summary>Takes newly won stars out of the counter, so that they can fly in.</summary>
    [Agreed]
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

    [Agreed]
    public void ui_MoveStarNoraml_DeathEvent()
    {
        StarArrived(ref TotalShaodowStarNormal);
        ShowStars(Label_StarNormalCount, Data.StarCount_Nor_Total - Data.StarCount_Nor_Use, Data.StarCount_Nor_Total);
    }

    [Agreed]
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

    [Agreed] public void HideMoveStar() { }
}
