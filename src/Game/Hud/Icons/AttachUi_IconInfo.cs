using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The world icons of one kind, borrowed by index.</summary>
public sealed partial class AttachUi_IconInfo
{
    public readonly List<AttachUi> AttachUi_List = [];

    public int Count() => AttachUi_List.Count;
    public void Clear() => AttachUi_List.Clear();
    public void Add(AttachUi widget) => AttachUi_List.Add(widget);
    [Agreed] public bool ActiveSelf(int n) => AttachUi_List[n].Object.On;

    /// <summary>The first that isn't shown, or else the first of all.</summary>
    public int GetFree()
    {
        for (int n = 0; n < AttachUi_List.Count; n++)
            if (!AttachUi_List[n].Object.On) return n;
        return 0;
    }

    /// <summary>Shows the widget of the number, for -1 the first free one or else the first.
    /// That one ends before it begins anew: a coin in flight pays.</summary>
    public int GetUiNext(int num)
    {
        if (num == -1) AttachUi_List[num = GetFree()].Object.On = false;
        AttachUi_List[num].Object.On = true;
        return num;
    }

    public int Attach(EnumList.FOLLOWTYPE type, int num, Vector3 pos)
    {
        num = GetUiNext(num);
        if (type == EnumList.FOLLOWTYPE.Pos) AttachUi_List[num].SetPos(pos);
        else AttachUi_List[num].SetPos_Ui(pos);
        return num;
    }

    public int Follow(SceneObject tm, float offsetY, int n)
    {
        n = GetUiNext(n);
        AttachUi_List[n].SetTarget(tm, offsetY);
        return n;
    }

    public void Hide(int num)
    {
        if (num >= 0 && num < AttachUi_List.Count) AttachUi_List[num].Object.On = false;
    }

    public void Hide_All()
    {
        foreach (var widget in AttachUi_List) widget.Object.On = false;
    }
}
