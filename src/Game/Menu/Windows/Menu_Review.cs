using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Asks for a rating, then invites to the community.</summary>
public sealed class Menu_Review : Component
{
    [NotAuthored] public Delegate_Void? Event_Close;
    public SceneObject go_win_Review = null!, go_win_CommunityView = null!;

    public void Open(Delegate_Void _close)
    {
        Event_Close = _close;
        go_win_Review.On = true;
        go_win_CommunityView.On = false;
        Object.On = true;
    }

    public void btn_Review(SceneObject _go)
    {
        Browser.Open(WebPages.Set.Store);
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Review, true);
        go_win_Review.On = false;
        go_win_CommunityView.On = true;
        if (WebPages.Set.Community == "") btn_Close();
    }

    public void btn_GoCommunity()
    {
        Browser.Open(WebPages.Set.Community);
        btn_Close();
    }

    public void btn_Close()
    {
        Object.On = false;
        Event_Close?.Invoke();
    }
}
