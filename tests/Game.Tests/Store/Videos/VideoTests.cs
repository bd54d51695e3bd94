using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The services for videos and purchases answer each request once, and to the one who asked.</summary>
public sealed class VideoTests : MenuTest
{
    readonly List<int> answers = [];

    static AdsHelper Ads => AdsHelper.Instance;

    void Ask(int skip = 0)
    {
        Ads.SetRewardEvent(answers.Add);
        Ads.ShowRewardedAd(skip);
    }

    [Fact]
    public void A_video_of_either_network_pays_when_watched_and_not_when_left()
    {
        Manager.Instance.SetAndroid_Back_Active(false);
        foreach (bool watch in new[] { true, true, false, false })
        {
            var turn = Ads.AdType;
            answers.Clear();
            Ask();
            List<int> later = [];
            Ads.SetRewardEvent(later.Add);
            Ads.ShowRewardedAd(0);
            GameRun.Run(1);
            Assert.Empty(answers);
            if (!watch) GameRun.Back();
            GameRun.Run(6);
            Assert.Equal([watch ? 1 : -1], answers);
            Assert.Equal([-1], later);
            Assert.NotEqual(turn, Ads.AdType);
            Assert.False(Manager.Instance.Android_Back_Active);
        }

        // the reward is reported before the video is closed
        answers.Clear();
        Ask();
        Ads.OnAdRewarded();
        GameRun.Run(6);
        Assert.Equal([1], answers);

        // nothing that the player didn't ask for
        Ask(skip: 1);
        Assert.False(Ads.Showing || Ads.go_NoVideo!.Active);

        Manager.Instance.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false);
        Ask();
        Assert.Equal([1, -1, 1], answers);
        Assert.Equal((false, 0), (Ads.Showing, Log.Errors));
    }

    [Fact]
    public void A_purchase_needs_a_store_a_product_and_a_yes()
    {
        var purchaser = InAppPurchaser.Instance;
        (purchaser.ProductID[3], purchaser.ProductID[4]) = ("abc", "abcd");
        purchaser.SetPurchaseEvent(answers.Add);
        purchaser.BuyProductID("abcd");
        purchaser.InitializePurchasing(purchaser.sc_TrialStore!);
        purchaser.BuyProductID("abc");
        Assert.Equal([-1, -1], answers);

        purchaser.BuyProductID("abcd");
        GameRun.Back();
        purchaser.BuyProductID("abcd");
        GameRun.Tap("btn_Trial_Confirm");
        purchaser.OnPurchaseCompleted("abcd", TrialStore.Unconfirmed.Single());
        Assert.Equal([-1, -1, -1, 1], answers);
        Assert.Equal(7000, Cash);
    }

    [Theory]
    [InlineData(StandIn.Fails, -1, 3)]
    [InlineData(StandIn.Late, 1, 16)]
    [InlineData(StandIn.Unavailable, -1, 0)]
    public void A_network_in_trouble_still_answers(StandIn conduct, int answer, float seconds)
    {
        Ads.sc_HouseVideo!.Conduct = conduct;
        for (int network = 0; network < 2; network++)
        {
            answers.Clear();
            Ask();
            if (seconds > 0)
            {
                GameRun.Run(seconds - 2);
                Assert.Empty(answers);
                GameRun.Run(2);
            }
            Assert.Equal([answer], answers);
            Assert.Equal((false, seconds == 0), (Ads.Showing, Ads.go_NoVideo!.Active));
        }
    }
}
