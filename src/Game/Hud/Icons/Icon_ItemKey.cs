using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The key that a door asks for.</summary>
public sealed class Icon_ItemKey : Component
{
    const float Height = 0.7f;

    public SceneObject go_ImgRot = null!;
    /// <summary>By number of the key.</summary>
    public SceneObject[] go_ImgList = [];
    public AttachUi sc_FollowText = null!;

    public void Show(EnumList.TRIGGERITEMKEY key, SceneObject tm)
    {
        sc_FollowText.SetTarget(tm, Height);
        Object.On = go_ImgRot.On = true;
        for (int i = 0; i < go_ImgList.Length; i++) go_ImgList[i].On = i == (int)key;
    }
}
