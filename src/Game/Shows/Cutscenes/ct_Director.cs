using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Starts several shows at once when it is shown, each on its player.</summary>
public sealed class ct_Director : Component
{
    public List<ShowPlay> ShowPlayList = [];
    public List<Info_ShowInfo> ShowInfoList = [];

    public override void Shown()
    {
        for (int i = 0; i < ShowPlayList.Count && i < ShowInfoList.Count; i++) ShowPlayList[i].OnShowPlay(ShowInfoList[i]);
    }

    /// <summary>Adds all components of a kind that the object has below it.</summary>
    public void FindScript<T>(List<T> list, SceneObject tm) where T : class
    {
        for (int i = 0; i < tm.ChildCount; i++) tm.Child(i).AllBelow(list);
    }
}
