using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Goods, stage keys and stars as the menu shows them.</summary>
public sealed partial class Menu
{
    public Label Label_StarNormalCount = null!, Label_StarRareCount = null!;
    const int RareStar = 3;
    /// <summary>Seconds until they leave and after they have come, and how high the marker has them.</summary>
    const float StarsWait = 0.5f, MarkerStars = 0.3f;

    /// <summary>Where yellow and violet stars fly to; shown anew when one arrives.</summary>
    public SceneObject tm_StarPos = null!, tm_StarPos_Rare = null!;
    public MoveStar pf_MoveStarNormal = null!, pf_MoveStarRare = null!;
    /// <summary>Money and cash.</summary>
    public Label[] Label_GoodsCount = null!;
    public Label Label_StageKeyCount = null!;

    /// <summary>Earned stars as the counters show them.</summary>
    [NotAuthored] public int TotalShaodowStarNormal, TotalShaodowStarRare;

    int starsUnderWay;
    /// <summary>When the last one has been seen to count.</summary>
    double starsSeen;

    /// <summary>What opens by itself waits for them.</summary>
    internal bool StarsFly => go_ui_Menu.Active && (starsUnderWay > 0 || Clock.Time < starsSeen);

    public void ui_Goods_Update()
    {
        Label_GoodsCount[0].Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Label_GoodsCount[1].Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount));
    }

    public void ui_StageKeyCount_Update() => Label_StageKeyCount.Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey)) + "/60";

    public void StarCount_Update()
    {
        Data.StarCount_Nor_Use = Skill_Manager.Instance.GetUseStarNormal_Count_Total();
        Data.StarCount_Rare_Use = Skill_Manager.Instance.GetUseStarRare_Count_Total();
        Data.StarCount_Nor_Total = Game.GetStageStarNormal_Total(0, true);
        Data.StarCount_Rare_Total = Game.GetStageStarRare_Total(0, true);
    }

    /// <summary>Unspent stars, then all that were earned: what is left of how many. Those on their way aren't counted yet.</summary>
    public void ui_StarCount_Update()
    {
        if (starsUnderWay == 0) (TotalShaodowStarNormal, TotalShaodowStarRare) = (Data.StarCount_Nor_Total, Data.StarCount_Rare_Total);
        ShowStars(Label_StarNormalCount, TotalShaodowStarNormal, Data.StarCount_Nor_Use);
        ShowStars(Label_StarRareCount, TotalShaodowStarRare, Data.StarCount_Rare_Use);
    }

    static void ShowStars(Label label, int earned, int spent) => label.Text = $"{Num.Grouped(earned - spent)} / {Num.Grouped(earned)}";

    /// <summary>Takes newly won stars out of the counters and lets them fly in, from the marker where they were won.</summary>
    public void ui_MoveStar()
    {
        bool[] won = Game.GetObtainStar() ? Game.GetObtainStarInfo() : [];
        Game.bAllStageLv = false;
        Game.ObtainStar_Init();
        // hell turns the two kinds round
        bool hell = Game.GetGroupNum() == 1;
        bool[] rare = [.. won.Index().Where(star => star.Item).Select(star => star.Index == RareStar != hell)];
        ui_StarCount_Update();
        if (rare.Length == 0) return;
        starsUnderWay = rare.Length;
        TotalShaodowStarNormal -= rare.Count(violet => !violet);
        TotalShaodowStarRare -= rare.Count(violet => violet);
        ui_StarCount_Update();
        Run(IE_MoveStar(rare));
    }

    /// <summary>Once the map stands still enough to see them leave.</summary>
    IEnumerator<Wait> IE_MoveStar(bool[] rare)
    {
        yield return Wait.Seconds(StarsWait);
        var marker = GetMeshStage(Game.GetCurrentStageNum() - 1, Game.GetGroupNum());
        var place = (marker ? marker.Object : tm_FirstCameraPos).Position + new Vector3(0, MarkerStars, 0);
        var from = MenuUi_Camera.FromViewport(MenuRay_Camera.ToViewport(place));
        foreach (var (number, violet) in rare.Index())
        {
            var star = (violet ? pf_MoveStarRare : pf_MoveStarNormal).Object.Copy(go_ui_Menu).Get<MoveStar>()!;
            star.SetMoveStarDeathEvent(violet ? ui_MoveStarRare_DeathEvent : ui_MoveStarNoraml_DeathEvent);
            star.SetMove(number, star.Speed, from, (violet ? tm_StarPos_Rare : tm_StarPos).Position);
        }
    }

    public void ui_MoveStarNoraml_DeathEvent() => StarArrived(ref TotalShaodowStarNormal, tm_StarPos);

    public void ui_MoveStarRare_DeathEvent() => StarArrived(ref TotalShaodowStarRare, tm_StarPos_Rare);

    void StarArrived(ref int count, SceneObject icon)
    {
        icon.Replay();
        count++;
        starsUnderWay--;
        starsSeen = Clock.Time + StarsWait;
        ui_StarCount_Update();
    }

    [Agreed] public void HideMoveStar() { }
}
