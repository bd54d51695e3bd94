using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An icon over a thing that the gunner comes near, always or by story event keys.</summary>
public sealed partial class Obj_AttachUi : Component
{
    public enum TYPE { Always, EventKey, EventKeyChange }

    public TYPE Type;
    /// <summary>One for each key.</summary>
    public IconList.TYPE[] IconType = [];
    public float Icon_ShowDist = 1.5f;
    /// <summary>The icon that shows.</summary>
    [NotAuthored] public int KeySelectNum;
    public int[] Key = [];
    public SceneObject tm_Ui_IconPos = null!;
    [NotAuthored] public int IconNum = -1;

    public override void Shown() => IconNum = -1;

    public override void Hidden() => Release();

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay()) return;
        int select = manager.Gunner.GetDist(Object.Position.X) < Icon_ShowDist ? Select(manager) : -1;
        if (select != KeySelectNum || select < 0) Release();
        if (select < 0) return;
        KeySelectNum = select;
        NearIcon.Show(IconType[select], tm_Ui_IconPos.Position, ref IconNum);
    }

    /// <summary>The first whose key is 1, or -1.</summary>
    int Select(Manager manager)
    {
        if (Type == TYPE.Always) return 0;
        int keys = Type == TYPE.EventKey ? 1 : Key.Length;
        for (int i = 0; i < keys; i++)
            if (manager.GetEventKey(Key[i]) == 1) return i;
        return -1;
    }

    void Release()
    {
        if (IconNum >= 0) NearIcon.Hide(IconType[KeySelectNum], ref IconNum);
    }
}
