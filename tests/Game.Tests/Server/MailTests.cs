/*
 * Checks that a post in the mailbox pays out once, whatever happens between the claim and its
 * answer. The tests ask for the list, let frames run until the answer is in, and claim by a text
 * of index, item and count. Receieved_admin_Indate holds the posts' keys and runs parallel to
 * Info_AdminCoupon_Email_Data, so whoever removes a post by hand takes it out of both. Line makes
 * the service fail or lose its answers.
 */
namespace Nightward.Game.Tests;

public sealed class MailTests : LinkTest
{
    [Fact]
    public void A_post_is_claimed_once()
    {
        StartUp();
        Link.GetPostList();
        Frames(0.04f);
        int posts = Data.Info_AdminCoupon_Email_Data.Count;
        Assert.True(posts > 0);
        Assert.Equal(posts, Link.Receieved_admin_Indate.Count);
        LocalCoupon_Data_Email post = Data.Info_AdminCoupon_Email_Data[0];
        Assert.True(post.ItemNum > 0 && post.Count > 0 && post.Loop_Date_End > Manager.Instance.GetCurrentTime_Second());
        Assert.NotEqual("", post.English);

        var answers = new List<(int, int, int)>();
        void Answer(int num, int item, int count) => answers.Add((num, item, count));
        // Neither a text without a count nor an index just past the end gets an answer. Of the two
        // equal claims after them, the first succeeds and the second gets -1.
        Link.ReceiveAdminPost("0/12", Answer);
        Link.ReceiveAdminPost($"{posts}/4/5", Answer);
        Link.ReceiveAdminPost("0/12/5", Answer);
        Link.ReceiveAdminPost("0/12/5", Answer);
        // The key goes before the frames run, so a claim still under way cannot look it up by
        // index any more.
        Link.Receieved_admin_Indate.RemoveAt(0);
        Frames(0.04f);
        Assert.Equal([(0, 12, 5), (-1, 12, 5)], answers);

        Link.GetPostList();
        Frames(0.04f);
        Assert.Equal(posts - 1, Data.Info_AdminCoupon_Email_Data.Count);
        // A list that fails to arrive must leave the mailbox as it was, not empty it.
        Line.Fails = _ => 503;
        Link.GetPostList();
        Frames(0.04f);
        Assert.Equal(posts - 1, Data.Info_AdminCoupon_Email_Data.Count);
    }

    /// <summary>A slow server's answer tells of the time when it was asked.</summary>
    [Fact]
    public void A_list_that_is_older_than_a_claim_does_not_bring_the_post_back()
    {
        StartUp();
        Link.GetPostList();
        Frames(0.04f);
        string key = Link.Receieved_admin_Indate[0];
        // This list is asked for before the claim, so its answer may still contain the post that
        // is removed below.
        Link.GetPostList();
        Link.ReceiveAdminPost("0/4/5", (state, _, _) => Assert.Equal(0, state));
        Link.Receieved_admin_Indate.RemoveAt(0);
        Data.Info_AdminCoupon_Email_Data.RemoveAt(0);
        Frames(0.1f);
        Assert.DoesNotContain(key, Link.Receieved_admin_Indate);
        Assert.Equal(Link.Receieved_admin_Indate.Count, Data.Info_AdminCoupon_Email_Data.Count);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_gift_is_granted_once_when_the_game_ends_or_the_answer_is_lost(int frames, bool lost)
    {
        StartUp();
        string key = "";
        void Take(int waited)
        {
            Link.GetPostList();
            Frames(0.04f);
            // Noted on the first take only: later takes look for this same post, and if it is gone
            // IndexOf makes the claim "-1/4/100", which must grant nothing.
            if (key == "") key = Link.Receieved_admin_Indate[0];
            Link.ReceiveAdminPost($"{Link.Receieved_admin_Indate.IndexOf(key)}/4/100", (state, item, count) =>
            {
                if (state >= 0) Wallet.Grant((EnumList.ETC_ITEMTYPE)item, count);
            });
            Frames(waited * 0.02f);
        }

        Line.Loses = operation => lost && operation == "ReceivePost";
        Take(frames);
        // Line outlives the restart, so the loss has to be switched off here or it would hit the
        // next claims too.
        Line.Loses = _ => false;
        // The first restart must bring the gift if it was still owed, and the second must not add
        // to it: 100 both times, not 200.
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Take(3);
            Assert.Equal(100, Wallet.Held(EnumList.ETC_ITEMTYPE.Cash));
        }
    }
}
