using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The best players as figures in their own costumes. Each appears when the service has told what he wears.</summary>
public sealed class Rank_Ranker : Component
{
    const float PlateHeight = 0.3f;

    public SceneObject[] go_Ranker = null!;
    public string[] Ani_PlayName = [];
    /// <summary>Their name plates, where they have any.</summary>
    public Rank_RankBar_Menu[] sc_RankBar = [];

    /// <summary>His costume is known; he is shown.</summary>
    [NotAuthored] public bool[] ShowRank_Array = [], ShowRank_Init_Array = [];
    [NotAuthored] public int[] CostumeNum = [], CostumeBagNum = [];

    public int ShowRank => go_Ranker.Length;

    static Rank_Data[] Ranks => Data_Manager.Instance.Rank_List;

    /// <summary>Another player may wear what this game doesn't know yet.</summary>
    public static void Dress(ct_Costume model, int costume, int bag)
    {
        model.HatNum = model.BodyNum = model.PantsNum = Costume_Manager.GetModel(Costume_View.COSTUMETYPE_Cloth, costume) ? costume : 0;
        model.BagNum = Costume_Manager.GetModel(Costume_View.COSTUMETYPE_Bag, bag) ? bag : 0;
        model.Costume_Update();
    }

    public override void Shown()
    {
        (ShowRank_Array, ShowRank_Init_Array, CostumeNum, CostumeBagNum) = (new bool[ShowRank], new bool[ShowRank], new int[ShowRank], new int[ShowRank]);
        foreach (var plate in sc_RankBar) plate.Object.On = false;
        for (int place = 0; place < ShowRank; place++)
        {
            go_Ranker[place].On = false;
            if (Data_Manager.Instance && Ranks[place].Rank >= 1) BackEnd_Manager.Instance.LoadData_UserCostumeInfo(place, EventState);
        }
    }

    public void EventState(int _rank, int _costumeNum, int _costumeBagNum)
    {
        if (_rank < 0) return;
        Log.Info("_rank : " + _rank);
        (CostumeNum[_rank], CostumeBagNum[_rank], ShowRank_Array[_rank]) = (_costumeNum, _costumeBagNum, true);
    }

    public override void Step()
    {
        for (int place = 0; place < ShowRank; place++)
            if (ShowRank_Array[place] && !ShowRank_Init_Array[place]) Show(place);
    }

    void Show(int place)
    {
        ShowRank_Init_Array[place] = go_Ranker[place].On = true;
        var model = go_Ranker[place].Get<ct_Costume>()!;
        Dress(model, CostumeNum[place], CostumeBagNum[place]);
        model.Get<UnitAnimation>()!.Play(Ani_PlayName[place]);
        if (place >= sc_RankBar.Length) return;
        var plate = sc_RankBar[place];
        plate.Get<AttachUi>()!.SetTarget(model.tm_GetBone("Rig Head")!, PlateHeight);
        plate.Object.On = true;
        plate.Set(Ranks[place].Rank, Ranks[place].Nickname);
    }
}
