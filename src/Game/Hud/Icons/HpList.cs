using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The health bars of zombies and humans, borrowed by index.</summary>
public sealed class HpList : Component
{
    static readonly int[] counts = [30, 5, 0];
    static HpList? instance_;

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

    /// <summary>In a crowd a bar is seen where it touches none that comes before it: humans, who stands out, and who is nearer to the gunner.</summary>
    public override void LateStep()
    {
        if (!Manager.Instance.sc_Player) return;
        float gunner = Manager.Instance.GetPlayerPosX();
        shown.Clear();
        foreach (var bar in ui_NpcHpBarList) Add(bar);
        foreach (var bar in ui_HpBarList) Add(bar);

        void Add(ui_HpBar bar)
        {
            if (!bar.IsWanted) return;
            int at = shown.Count;
            while (at > 0 && shown[at - 1].Turn(gunner) > bar.Turn(gunner)) at--;
            shown.Insert(at, bar);
        }
        for (int i = 0; i < shown.Count; i++) shown[i].LeaveFree(shown, i);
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
