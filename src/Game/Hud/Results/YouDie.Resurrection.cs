using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Rising again: with half of the health, or with all of it and more time. Each time costs more, three times a stage.</summary>
public sealed partial class YouDie
{
    const int basePrice = 3, ResurrectionCount = 3, MoreSeconds = 30, Full = 1, NoLimitText = 705;
    const float ProtectedSeconds = 2;
    const string NotEnough = "[ff5a6a]";

    /// <summary>Of the two offers.</summary>
    public Label[] Label_ResurrectionPrice = [];
    /// <summary>Health of the first offer, health and time of the second, time of the first.</summary>
    public Label[] Label_ResurrectionInfo = [];
    public SceneObject go_Ads = null!;
    public Store_Mini? sc_Store_Mini;
    public Label Label_ResurrectionCount = null!;
    public Label Label_StageKey = null!;
    public ui_Shake Shake_StageKey = null!;
    /// <summary>Asks before the stage is given up.</summary>
    public SceneObject go_win_GiveUp = null!;

    static int Keys => Game.GetBaseInfo(BASEINFOTYPE.StageKey);

    static int Price(int offer) => basePrice * (Game.ResurrectionCount + 1 + offer);

    void Offer()
    {
        ui_Resurrection_StageKeyCount_Update();
        ui_ResurrectionInfo_Update();
        Game.OnTimeScale(-0.1f);
        bStop = true;
        go_Win.On = go_win_GiveUp.On = false;
        go_Win_Resurrection.On = true;
    }

    public void btn_GiveUp_Open() => go_win_GiveUp.On = true;

    public void btn_GiveUp_Close() => go_win_GiveUp.On = false;

    public void ui_Resurrection_StageKeyCount_Update()
    {
        Label_StageKey.Text = Num.Grouped(Keys);
        for (int i = 0; i < Label_ResurrectionPrice.Length; i++) Label_ResurrectionPrice[i].Text = (Keys < Price(i) ? NotEnough : "") + Num.Text(Price(i));
    }

    public void ui_ResurrectionInfo_Update()
    {
        string heals = ItemText(47);
        Label_ResurrectionCount.Text = $"{SystemText(318)}{Languages.Colon}{ResurrectionCount - Game.ResurrectionCount}";
        Label_ResurrectionInfo[0].Text = heals + " 50%";
        Label_ResurrectionInfo[1].Text = heals + " 100%";
        Label_ResurrectionInfo[2].Text = outOfTime ? SystemText(NoLimitText) : HasCountdown ? $"{SystemText(305)} +{MoreSeconds}" : "";
        Label_ResurrectionInfo[3].Text = outOfTime ? SystemText(NoLimitText) : "";
    }

    static bool HasCountdown => Game.StageMission_Time > 0;

    public void btn_Resurrection(SceneObject _go)
    {
        int offer = Info.GetSceneObjectNametoNum(_go.Name), price = Price(offer);
        if (Wallet.Pay(ETC_ITEMTYPE.StageKey, price))
        {
            Game.ResurrectionCount++;
            OnResurrection(offer);
            return;
        }
        Shake_StageKey.OnShake();
        if (!sc_Store_Mini) return;
        sc_Store_Mini.Active(true);
        sc_Store_Mini.Show((int)ETC_ITEMTYPE.StageKey, price, -1, -1, EventState_MiniStore);
    }

    public void EventState_MiniStore(int _state)
    {
        ui_Resurrection_StageKeyCount_Update();
        ui_ResurrectionInfo_Update();
    }

    public void OnResurrection(int _n)
    {
        var gunner = Game.Gunner;
        float health = _n == Full ? 1 : 0.5f;
        Rise(gunner, health);
        if (_n == Full)
        {
            if (HasCountdown) Game.OnStageMission_Time(Game.StageMission_Time + MoreSeconds);
            gunner.EtcItem_BandageCount = Consumable.Bandage.Uses;
            Game.ui_EtcItemCount_Update();
        }
        for (int i = 0; i < Game.GetNpcCount(NPCTYPE.Human); i++)
        {
            var human = Game.GetNpc(NPCTYPE.Human, i);
            if (_n == Full || human.MainState == UNITACTION.death) Rise(human, health);
        }
        PoolManager.Instance.Show_ObjectPool("fx_PlayerSpawn", gunner.Tm.Position);
        Game.Run(IE_MakeRoom(gunner));
        Game.OnTimeScale(0.1f);
        gunner.SetResurrection_NoDamage(ProtectedSeconds);
        Game.Hp_Update(gunner.CurrentHp);
        Game.ModeChange(MENU.GamePlay);
        Object.On = false;
    }

    /// <summary>Whoever stood over him is pushed back for as long as he is protected: one push is made up for in a second.</summary>
    static IEnumerator<Wait> IE_MakeRoom(UnitPlayer gunner)
    {
        const float Push = 0.2f;
        for (float time = 0; time < ProtectedSeconds && Game.isGamePlay(); time += Push)
        {
            gunner.NearZombiePush();
            yield return Wait.Seconds(Push);
        }
    }

    /// <summary>Who lives goes on with what he does: it may have been a companion who fell, while the gunner was on a ladder.</summary>
    static void Rise(UnitPlayer who, float health)
    {
        who.CurrentHp = Math.Max((int)(who.Hp * health), who.CurrentHp);
        if (who.MainState != UNITACTION.death) return;
        who.LeaveHole();
        bool ducks = who.GetSit_Check(who.GetPosition());
        who.MainStateChange(ducks ? UNITACTION.sit_idle : UNITACTION.idle, true, ducks ? "" : "rise01");
    }
}
