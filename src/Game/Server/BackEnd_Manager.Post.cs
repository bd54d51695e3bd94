using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game;

/// The operators' mail: read into the coupon box's list, and claimed from there.
public sealed partial class BackEnd_Manager
{
    /// The posts' keys, in the order of the coupon box's list.
    public List<string> Receieved_admin_Indate = [];

    public void GetPostList() => Ask(s => s.GetPosts(), read =>
    {
        Engine.Log.Info($"GetPostList: {read}");
        if (!read.Success || !read.Body.TryGetProperty("fromAdmin", out JsonElement posts)) return;
        List<LocalCoupon_Data_Email> list = sc_SaveData.Info_AdminCoupon_Email_Data;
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
            ServerRow item = post.TryGetProperty("item", out JsonElement map) && map.TryGetProperty("M", out JsonElement members) ? new(members) : cells;
            string text = cells.Text("content");
            Receieved_admin_Indate.Add(cells.Text("inDate"));
            list.Add(new LocalCoupon_Data_Email
            {
                ItemNum = item.Int("ItemNum"),
                Count = item.Int("Count"),
                Loop_Date_End = TryReadDate(cells.Text("expirationDate"), out DateTime end) ? Info.GetTime_IntToSecond(end.Year, end.Month, end.Day) : 0,
                Korea = text,
                English = text
            });
        }
        Engine.Log.Info($"received admin post count: {Receieved_admin_Indate.Count}");
    });

    /// Claims the post of "entry/item/count". The caller may take the entry off the lists at once.
    public void ReceiveAdminPost(string _dataString, Delegate_Void_SetInt3 _event)
    {
        if (Info.GetStringToArray(_dataString, '/') is not [var num, var itemNum, var itemCount] || num < 0 || num >= Receieved_admin_Indate.Count) return;
        string key = Receieved_admin_Indate[num];
        Ask(s => s.ReceivePost(key, System.Security.Cryptography.RandomNumberGenerator.GetHexString(16)), result =>
        {
            _event(result.Success ? num : -1, itemNum, itemCount);
            Engine.Log.Info($"ReceiveAdminPost: \n{result}");
        });
    }
}
