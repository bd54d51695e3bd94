using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The health bars of zombies and humans, borrowed by index.</summary>
public sealed class HpList : Component
{
    static readonly int[] counts = [30, 5, 0];
    static HpList? instance_;
    /// <summary>So many have the full bar: who was hit last, and the nearest to the gunner.</summary>
    const int Near = 3;

    readonly List<ui_HpBar> shown = [];

    /// <summary>The bar of zombies, then that of humans.</summary>
    public SceneObject[] go_SpawnHpbar = [];
    [NotAuthored] public List<ui_HpBar> ui_HpBarList = [], ui_NpcHpBarList = [];
    [NotAuthored] public int DepthNum = 1;

    public static HpList Instance => Services.Get(ref instance_, "1_HpBarList");

    public override void Created()
    {
        for (int kind = 0; kind < go_SpawnHpbar.Length; kind++)
            for (int i = 0; i < counts[kind]; i++)
            {
                var made = go_SpawnHpbar[kind].CopyAsleep(Object);
                made.ResetLocal();
                var bar = made.Get<ui_HpBar>()!;
                bar.IsFriend = kind > 0;
                (bar.IsFriend ? ui_NpcHpBarList : ui_HpBarList).Add(bar);
            }
    }

    public override void Shown() => DepthNum = 1;

    /// <summary>In a crowd each bar is seen whole, and none lies on a face: humans and those who stand out have theirs, who was hit last has his over his head, then who is nearer to the gunner; others have none where it would touch these.</summary>
    public override void LateStep()
    {
        if (!Manager.Instance.sc_Player) return;
        float gunner = Manager.Instance.GetPlayerPosX();
        shown.Clear();
        foreach (var bar in ui_HpBarList)
        {
            if (!bar.IsWanted) continue;
            bar.FindFace();
            int at = shown.Count;
            while (at > 0 && shown[at - 1].Turn(gunner) > bar.Turn(gunner)) at--;
            shown.Insert(at, bar);
        }
        PutLastHitFirst();
        int humans = 0;
        foreach (var bar in ui_NpcHpBarList)
            if (bar.IsWanted)
            {
                bar.FindFace();
                shown.Insert(humans++, bar);
            }
        for (int i = 0; i < shown.Count; i++)
            // the clock over what she builds stays in its place
            if (i >= humans || !shown[i].IsOfThing) shown[i].GiveWay(shown, i);
        // that of a tall one is always seen
        for (int i = humans; i < shown.Count; i++)
            if (!shown[i].IsTall) shown[i].LeaveFree(shown, i);
    }

    /// <summary>After the tall ones. Of those who were hit in one moment it stays the same one.</summary>
    void PutLastHitFirst()
    {
        int last = 0;
        for (int i = 1; i < shown.Count; i++)
            if (shown[i].Rest < shown[last].Rest || shown[i].Rest == shown[last].Rest && shown[i].IsLast && !shown[last].IsLast) last = i;
        for (int i = 0; i < shown.Count; i++) (shown[i].IsLast, shown[i].IsNear) = (i == last, i < Near || i == last);
        for (int i = last; i > 0 && !shown[i - 1].IsTall; i--) (shown[i], shown[i - 1]) = (shown[i - 1], shown[i]);
    }

    /// <summary>The number of the borrowed bar, -1 when none is free.</summary>
    public int HpInit(SceneObject tm, float sizeY)
    {
        int n = Lend(ui_HpBarList, tm, sizeY);
        if (n >= 0) ui_HpBarList[n].SetDeapthNum(DepthNum++);
        return n;
    }

    public ui_HpBar GetHpBar(int num) => ui_HpBarList[num];
    public int NpcHpInit(SceneObject tm, float sizeY) => Lend(ui_NpcHpBarList, tm, sizeY);
    public ui_HpBar GetNpcHpBar(int num) => ui_NpcHpBarList[num];

    static int Lend(List<ui_HpBar> bars, SceneObject tm, float sizeY)
    {
        for (int n = 0; n < bars.Count; n++)
        {
            if (bars[n].Object.On) continue;
            bars[n].HpInit(tm, sizeY);
            return n;
        }
        return -1;
    }
}
