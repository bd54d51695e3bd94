using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The operators' mail: read into the coupon box's list, and claimed from there.</summary>
public sealed partial class BackEnd_Manager
{
    /// <summary>The posts' keys, in the order of the coupon box's list.</summary>
    public List<string> Receieved_admin_Indate = [];

    public void GetPostList() => Ask(Listing(s => s.GetPosts(), "fromAdmin"), read =>
    {
        Engine.Log.Info($"GetPostList: {read}");
        if (read.Success) ListPosts(read.Body.GetProperty("fromAdmin"));
        ListOpenClaims();
        // a server may answer after the menu has looked, and the bars of an open box go by their place in the list
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.ui_Alarm_Coupon_Check();
    });

    void ListPosts(JsonElement posts)
    {
        List<LocalCoupon_Data_Email> list = sc_SaveData.Info_AdminCoupon_Email_Data;
        List<Claims.Post> claims = Claims.Posts;
        Receieved_admin_Indate.Clear();
        list.Clear();
        if (posts.GetArrayLength() == 0)
        {
            Engine.Log.Info("there is no post from admin");
            return;
        }
        foreach (JsonElement post in posts.EnumerateArray())
        {
            var cells = new ServerRow(post);
            string key = cells.Text("inDate");
            if (claims.Find(claim => claim.Key == key) is { Granted: true } forgotten)
            {
                // the service has lost the claim; should this fail too, the next list brings it here again
                Ask(s => s.ReceivePost(key, forgotten.Id), _ => { });
                continue;
            }
            ServerRow item = post.TryGetProperty("item", out JsonElement map) && Has(map, "M", JsonValueKind.Object) ? new(map.GetProperty("M")) : cells;
            int end = TryReadDate(cells.Text("expirationDate"), out DateTime day) ? ServerRow.SecondsOf(day.Year, day.Month, day.Day) : 0;
            ListPost(key, item.Int("ItemNum"), item.Int("Count"), end, cells.Text("content"));
        }
        Engine.Log.Info($"received admin post count: {Receieved_admin_Indate.Count}");
    }

    /// <summary>A post that was asked for and never granted lies in the box again, whatever the service believes.</summary>
    void ListOpenClaims()
    {
        foreach (Claims.Post claim in Claims.Posts)
            if (!claim.Granted && !Receieved_admin_Indate.Contains(claim.Key)) ListPost(claim.Key, claim.ItemNum, claim.Count, claim.End, claim.Text);
    }

    void ListPost(string key, int itemNum, int count, int end, string text)
    {
        Receieved_admin_Indate.Add(key);
        sc_SaveData.Info_AdminCoupon_Email_Data.Add(new() { ItemNum = itemNum, Count = count, Loop_Date_End = end, Korea = text, English = text });
    }

    /// <summary>A list that was asked for before the claim has brought the post back.</summary>
    void Unlist(string key)
    {
        int post = Receieved_admin_Indate.IndexOf(key);
        if (post < 0) return;
        Receieved_admin_Indate.RemoveAt(post);
        sc_SaveData.Info_AdminCoupon_Email_Data.RemoveAt(post);
    }

    /// <summary>Claims the post of "entry/item/count". The caller may take the entry off the lists at once, and has to grant it in the answer.</summary>
    public void ReceiveAdminPost(string _dataString, Delegate_Void_SetInt3 _event)
    {
        if (Info.GetStringToArray(_dataString, '/') is not [var num, var itemNum, var itemCount] || num < 0 || num >= Receieved_admin_Indate.Count) return;
        string key = Receieved_admin_Indate[num], claim = Claims.Note(key, sc_SaveData.Info_AdminCoupon_Email_Data[num]);
        // the note reaches the disk when this frame ends
        Answers.Post(() =>
        {
            if (!this) return;
            if (Storage.Fault != DiskFault.None) Answer(false);
            else Ask(s => s.ReceivePost(key, claim), result =>
            {
                if (CodeOf(result) == NotFound) Claims.Drop(key);
                Answer(result.Success);
                Engine.Log.Info($"ReceiveAdminPost: \n{result}");
            });
        });

        void Answer(bool claimed)
        {
            // the bag may have filled since the tap, and a stage doesn't save it
            bool granted = claimed && !Manager.Instance.isGamePlay() && Wallet.Fits(new Lot((EnumList.ETC_ITEMTYPE)itemNum, itemCount)) && Claims.Grant(key);
            if (granted) Unlist(key);
            else ListOpenClaims();
            _event(granted ? num : -1, itemNum, itemCount);
        }
    }
}
