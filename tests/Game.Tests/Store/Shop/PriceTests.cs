using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// <summary>The shop's prices against each other: no circle of purchases gains, and nothing is dearer than another way to the same.</summary>
public sealed class PriceTests() : MenuTest(8)
{
    static Store_Offer ForCashOf(ETC_ITEMTYPE item, int step) => Store_Offer.Of(Store_Exchange.TYPE.Cash, item, step);

    /// <summary>What one piece costs at the counter, alone or in a larger bundle.</summary>
    static float CashPrice(ETC_ITEMTYPE item, int step = 0)
    {
        var offer = ForCashOf(item, step);
        return (float)offer.Price / offer.Count;
    }

    [Theory]
    [InlineData(0, 9)]
    [InlineData(8, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 1)]
    public void A_small_box_that_is_dismantled_loses_stones_at_every_level_of_the_skill(int level, int loss)
    {
        // what he wears may bring red stones from dismantling
        Data.equipinfo.AsSpan().Fill(-1);
        Skill_Manager.Instance.EquipSkill_Update();
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.BlueStone, level);
        SetHeld(ETC_ITEMTYPE.Ston_Blue, 100);
        int slot = Game.GetEmptyNum(1, 0);
        OpenShop(Free);
        int price = int.Parse(Shop.sc_Store_FreeBtn[1].Label_Price.Text);
        Take(Shop.sc_Store_FreeBtn[1]);
        Assert.Equal(100 - price, Blue);
        Press("go_btn_GachaFree_Close", "go_btn_Close");
        Press("go_btn_MenuList@2");
        Bag bag = Game.sc_Bag!;
        bag.MenuSelect(1);
        bag.btn_Win_Disassemble_Open();
        bag.ItemSelect(slot);
        bag.btn_Disassemble();
        Assert.Equal(100 - loss, Blue);
    }

    static float MoneyPrice(ETC_ITEMTYPE item)
    {
        var offer = Store_Offer.Of(Store_Exchange.TYPE.Money, item, 0);
        return (float)offer.Price / offer.Count;
    }

    /// <summary>However far he has learned both skills of dismantling. One piece by itself gives the most; found in boxes, rare ones pay cash too, which buys stones.</summary>
    [Fact]
    public void No_box_pays_for_itself()
    {
        float rare = Data_Manager.GetDataValue(477, 2) / (Data_Manager.GetDataValue(477, 1) + Data_Manager.GetDataValue(477, 2));
        var finds = Data.Info_Quest.Single(row => row.Quest == (int)QUESTLIST.Collect_Rare);
        float blueForARare = (float)finds.Compensation / finds.TargetCount / CashPrice(ETC_ITEMTYPE.Ston_Blue, Store_View.Exchange_Cash_ViewMax);
        Data.equipinfo.AsSpan().Fill(-1);
        Skill_Manager.Instance.EquipSkill_Update();
        BagSteps.OpenInMenu();
        for (int level = 0; level <= Info.SkillUpMax; level++)
        {
            foreach (var skill in (Skill_Manager.SKILL[])[Skill_Manager.SKILL.BlueStone, Skill_Manager.SKILL.RedStone]) Skill_Manager.Instance.SetSkill_Lv((int)skill, level);
            var (blue, red) = BagSteps.Dismantled(level, 1);
            foreach (var (price, chance) in new[] { (Store_View.FreePrice, rare), (Store_View.FreeLvHeightPrice, 1) })
                Assert.True(blue + red <= price && blue + chance * blueForARare < price, $"the box for {price} at level {level}: {blue} blue, {red} red");

            // who wants stones for cash gets more of them at the counter
            float stones = blue * CashPrice(ETC_ITEMTYPE.Ston_Blue, Store_View.Exchange_Cash_ViewMax) + red * CashPrice(ETC_ITEMTYPE.Ston_Red, Store_View.Exchange_Cash_ViewMax);
            Assert.True(Store_GachaBtn.ItemsInBox * stones <= Shop.sc_Store_GachaBtn[0].Price, $"the box for cash at level {level}: {blue} blue, {red} red for each piece");
        }
    }

    /// <summary>The day's first fifteen for money are the one offer that gains: about two stages' coins.</summary>
    [Fact]
    public void Keys_cost_what_their_speed_clears_bring()
    {
        const float stones = 18, coinsOfAStage = 100;   // of the last hell stage; of any stage, in coins of the highest
        double coins = SpeedClear_View.MoneyPerKill * Data.Info_StageZombieCount[..30].Average();
        float coin = Info.GetMoneyValue(Game.GetMaxStageNum(0));
        void Check(int bought, double lossAtMost)
        {
            Data.storeExchange.AsSpan().Fill(bought);
            double clears = Store_Offer.Of(Store_Exchange.TYPE.Money, ETC_ITEMTYPE.StageKey, 0).Count / (double)SpeedClear_View.Price_SpeedClear;
            double paid = MoneyPrice(ETC_ITEMTYPE.StageKey) * SpeedClear_View.Price_SpeedClear / coin;
            Assert.True((coins - paid) * clears <= lossAtMost, $"{bought} bought: a speed clear brings {coins:0} coins for {paid:0}");
        }
        Check(0, 2.5 * coinsOfAStage);
        Check(1, 0);

        for (int step = 0; step <= Store_View.Exchange_Cash_ViewMax; step++)
        {
            Store_Offer keys = ForCashOf(ETC_ITEMTYPE.StageKey, step), money = ForCashOf(ETC_ITEMTYPE.Money, step), red = ForCashOf(ETC_ITEMTYPE.Ston_Red, step);
            double paid = (double)keys.Price / keys.Count * SpeedClear_View.Price_SpeedClear;
            Assert.True(paid >= 0.98 * coins * coin * money.Price / money.Count, $"coins, bundles of {step + 1}");
            Assert.True(paid >= 0.98 * stones * red.Price / red.Count, $"red stones, bundles of {step + 1}");
        }
    }

    [Fact]
    public void Nothing_is_cheaper_for_money_that_was_bought_with_cash()
    {
        // keys have an offer of the day, which is for money alone
        Data.storeExchange[Store_View.GetExchangeDataNum(Store_Exchange.TYPE.Money, ETC_ITEMTYPE.StageKey)] = 1;
        for (int step = 0; step <= Store_View.Exchange_Cash_ViewMax; step++)
            foreach (var item in (ETC_ITEMTYPE[])[ETC_ITEMTYPE.Ston_Blue, ETC_ITEMTYPE.Ston_Red, ETC_ITEMTYPE.StageKey, ETC_ITEMTYPE.Card_0])
            {
                Store_Offer money = ForCashOf(ETC_ITEMTYPE.Money, step), direct = ForCashOf(item, step);
                Assert.True(MoneyPrice(item) * money.Price / money.Count >= 0.98f * direct.Price / direct.Count, $"{item} in bundles of {step + 1}");
            }
    }

    /// <summary>A round that is won once pays every day for a press.</summary>
    [Fact]
    public void Before_hell_all_challenge_rounds_of_a_day_pay_about_as_much_as_two_stages()
    {
        var rounds = Data.Info_QuestChallenge;
        double coinsInAStage = SpeedClear_View.MoneyPerKill * Data.Info_StageZombieCount[..30].Average();
        Assert.InRange(rounds.Sum(round => round.Reward_3) / coinsInAStage, 1.5, 2.7);

        // what else they give is worth no more than that again
        var coins = ForCashOf(ETC_ITEMTYPE.Money, 0);
        double cashForACoin = (double)coins.Price * Info.GetMoneyValue(Game.GetMaxStageNum(0)) / coins.Count;
        int drop = Info.GetStoneRedValue(Game.GetMaxStageNum(1));
        double rest = rounds.Sum(round => round.Reward_1 + (round.Reward_0 + round.Reward_2 + 2 * drop) * CashPrice(ETC_ITEMTYPE.Ston_Red)) / cashForACoin;
        Assert.True(rest / coinsInAStage < 2.7, $"{rest / coinsInAStage:0.0} stages");
    }

    /// <summary>Or he would buy keys to win boxes. Runes are worth more, but nobody buys them from him.</summary>
    [Fact]
    public void The_goods_in_the_boxes_after_a_stage_are_worth_less_than_its_keys()
    {
        var reward = Game.sc_StageComplete!.sc_StageComplete_Reward;
        List<float> worth = [];
        while (worth.Count < 300)
        {
            reward.GetRewardItem(-1, 0);
            var item = (ETC_ITEMTYPE)reward.Reward_ItemInfo[0, StageComplete_Reward.ITEMINFONUM_ITEMNUM];
            if ((int)item >= Info.RuneNum_Attack) continue;
            float price = item == ETC_ITEMTYPE.Cash ? 1 : CashPrice(item);
            worth.Add(reward.Reward_ItemInfo[0, StageComplete_Reward.ITEMINFONUM_ITEMCOUNT] * price);
        }
        var keys = ForCashOf(ETC_ITEMTYPE.StageKey, 0);
        Assert.InRange(worth.Average(), 1, (float)keys.Price / keys.Count * Info.StageKey_OnePlay);
    }

    [Fact]
    public void No_offer_is_dearer_than_its_goods_bought_another_way()
    {
        var stones = ForCashOf(ETC_ITEMTYPE.Ston_Blue, 0);
        Assert.True(Shop.sc_Store_GachaBtn[0].Price <= Store_GachaBtn.ItemsInBox * Store_View.FreePrice * stones.Price / stones.Count);

        var red = ForCashOf(ETC_ITEMTYPE.Ston_Red, Store_View.Exchange_Cash_ViewMax);
        Assert.All(Data.Info_Costume_Data, costume => Assert.True(costume.Price_Cash * red.Count <= costume.Price_Redstone * red.Price));

        // a package holds at least the cash of the pack at its price
        var products = InAppPurchaser.Instance;
        int CashAt(int slot) => products.ItemCount.Where((_, pack) => products.Price_En[pack] <= products.Price_En[slot]).Max();
        foreach (var row in Data.Info_Store_PackageData)
            for (int bar = 0; bar < 2; bar++) Assert.True(row.ItemNum_0[bar] == (int)ETC_ITEMTYPE.Cash && row.ItemCount_0[bar] >= CashAt(row.Price[bar]));
        Assert.All(Data.Info_Costume_Data[7..], costume => Assert.True(costume.Price_Cash + Data_Manager.GetDataValue(457, 0) >= CashAt(0)));
    }
}
