using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Goods, stage keys and stars as the menu shows them.</summary>
public sealed partial class Menu
{
    public Label Label_StarNormalCount = null!, Label_StarRareCount = null!;
    const int RareStar = 3;
    /// <summary>Seconds until they leave.</summary>
    const float StarsWait = 0.5f;

    /// <summary>Where yellow and violet stars fly to; shown anew when one arrives.</summary>
    public SceneObject tm_StarPos = null!, tm_StarPos_Rare = null!;
    public MoveStar pf_MoveStarNormal = null!, pf_MoveStarRare = null!;
    /// <summary>Money and cash.</summary>
    public Label[] Label_GoodsCount = null!;
    public Label Label_StageKeyCount = null!;

    /// <summary>Earned stars without those that are on their way.</summary>
    [NotAuthored] public int TotalShaodowStarNormal, TotalShaodowStarRare;

    int starsUnderWay;

    public void ui_Goods_Update()
    {
        Label_GoodsCount[0].Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Label_GoodsCount[1].Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount));
    }

    public void ui_StageKeyCount_Update()
    {
        Label_StageKeyCount.Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey)) + "/60";
        if (!go_Alarm_StageKey.On) return;
        // he has waited for them, or been to the shop
        if (LacksKeys) ui_Alarm_StageKey_Update();
        else btn_Alarm_StageKey_Close();
    }

    public void StarCount_Update()
    {
        Data.StarCount_Nor_Use = Skill_Manager.Instance.GetUseStarNormal_Count_Total();
        Data.StarCount_Rare_Use = Skill_Manager.Instance.GetUseStarRare_Count_Total();
        Data.StarCount_Nor_Total = Game.GetStageStarNormal_Total(0, true);
        Data.StarCount_Rare_Total = Game.GetStageStarRare_Total(0, true);
    }

    /// <summary>What is left of how many were earned.</summary>
    public void ui_StarCount_Update()
    {
        ShowStars(Label_StarNormalCount, Data.StarCount_Nor_Total - Data.StarCount_Nor_Use, Data.StarCount_Nor_Total);
        ShowStars(Label_StarRareCount, Data.StarCount_Rare_Total - Data.StarCount_Rare_Use, Data.StarCount_Rare_Total);
    }

    static void ShowStars(Label label, int left, int of) => label.Text = $"{Num.Grouped(left)} / {Num.Grouped(of)}";

    /// <summary>Takes newly won stars out of the counters and lets them fly in, each from its place on the marker where it was won.</summary>
    public void ui_MoveStar()
    {
        bool[] won = Game.GetObtainStar() ? Game.GetObtainStarInfo() : [];
        Game.bAllStageLv = false;
        Game.ObtainStar_Init();
        // hell turns the two kinds round
        bool hell = Game.GetGroupNum() == 1;
        (int Place, bool Violet)[] stars = [.. won.Index().Where(star => star.Item).Select(star => (star.Index, star.Index == RareStar != hell))];
        starsUnderWay = stars.Length;
        TotalShaodowStarNormal = Data.StarCount_Nor_Total - stars.Count(star => !star.Violet);
        TotalShaodowStarRare = Data.StarCount_Rare_Total - stars.Count(star => star.Violet);
        ui_StarsArrived_Update();
        if (stars.Length > 0) Run(IE_MoveStar(stars, hell));
    }

    /// <summary>Without the stars that are still on their way.</summary>
    void ui_StarsArrived_Update()
    {
        ShowStars(Label_StarNormalCount, TotalShaodowStarNormal - Data.StarCount_Nor_Use, TotalShaodowStarNormal);
        ShowStars(Label_StarRareCount, TotalShaodowStarRare - Data.StarCount_Rare_Use, TotalShaodowStarRare);
    }

    /// <summary>Once the map stands still enough to see them leave.</summary>
    IEnumerator<Wait> IE_MoveStar((int Place, bool Violet)[] stars, bool hell)
    {
        yield return Wait.Seconds(StarsWait);
        var marker = GetMeshStage(Game.GetCurrentStageNum() - 1, Game.GetGroupNum());
        foreach (var (number, (place, violet)) in stars.Index())
        {
            var start = marker ? (hell ? marker.go_Star_Hell : marker.go_Star)[place] : tm_FirstCameraPos;
            var star = (violet ? pf_MoveStarRare : pf_MoveStarNormal).Object.Copy(go_ui_Menu).Get<MoveStar>()!;
            star.SetMoveStarDeathEvent(violet ? ui_MoveStarRare_DeathEvent : ui_MoveStarNoraml_DeathEvent);
            star.SetMove(number, star.Speed, MenuUi_Camera.FromViewport(MenuRay_Camera.ToViewport(start.Position)), (violet ? tm_StarPos_Rare : tm_StarPos).Position);
        }
        while (starsUnderWay > 0) yield return Wait.Frame;
        ui_StarCount_Update();
    }

    public void ui_MoveStarNoraml_DeathEvent() => StarArrived(ref TotalShaodowStarNormal, tm_StarPos);

    public void ui_MoveStarRare_DeathEvent() => StarArrived(ref TotalShaodowStarRare, tm_StarPos_Rare);

    void StarArrived(ref int count, SceneObject icon)
    {
        icon.Replay();
        count++;
        starsUnderWay--;
        ui_StarsArrived_Update();
    }

    [Agreed] public void HideMoveStar() { }
}
