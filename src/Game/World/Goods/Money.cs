using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A coin of the stage: money in the normal groups, a little health in hell.</summary>
public sealed partial class Money : Component
{
    const float TurnSpeed = 180;
    /// <summary>How deep in the picture it waits, and how deep behind whoever stands before it.</summary>
    const float Waits = 0.3f, Hindmost = 0.75f;

    /// <summary>What turns.</summary>
    public SceneObject? tm_Mesh;
    /// <summary>Coins that fly to the counter.</summary>
    public int MoneySpawnCount = 1;
    /// <summary>The looks of normal stages and of hell.</summary>
    public SceneObject[] go_Mesh = [];
    [NotAuthored] public Vector3 StartPos;
    [NotAuthored] public bool Move;
    [NotAuthored] public float T;

    float depth;

    public override void Shown()
    {
        StartPos = Object.Position;
        depth = Waits;
        if (tm_Mesh) tm_Mesh.LocalRotation = Quaternion.Identity;
        int group = Manager.Instance.GetGroupNum();
        Info.SceneObjectArray_Active(group < 4 ? group % 2 : group, go_Mesh);
    }

    public override void FixedStep()
    {
        if (tm_Mesh) tm_Mesh.TurnBy(0, TurnSpeed * Clock.FixedDelta, 0);
        var manager = Manager.Instance;
        StandBack(manager);
        if (manager.sc_Player && manager.GetPlayerEnter(StartPos.X, StartPos.Y)) Take(manager);
    }

    /// <summary>No coin covers the face that the gunner shoots at. It is taken where it always was.</summary>
    void StandBack(Manager manager)
    {
        const float InView = 6, Changes = 0.2f;
        if (!tm_Mesh || !manager.sc_Player || MathF.Abs(manager.sc_Player.UnitPos.X - StartPos.X) > InView) return;
        float behind = Waits;
        foreach (var zombie in manager.ZombieList)
            if (zombie.Figure.Covers(StartPos)) behind = Hindmost;
        depth = Blend.Lerp(depth, behind, Changes);
        tm_Mesh.LocalPosition = new(0, 0, depth);
    }

    void Take(Manager manager)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
        bool hurts = manager.StageMission && manager.StageMission_Type == Info.StageMission_DamageMoney;
        if (hurts) manager.Damage((int)(manager.Gunner.Hp * manager.StageMission_TargetCount * 0.01f), EnumList.DIR.None, true);
        switch (manager.GetGroupNum())
        {
            case 1 or 3:
                PoolManager.Instance.Show_ObjectPool("fx_money_Coll_02", StartPos);
                manager.Heal(0, hurts ? -manager.StageMission_TargetCount : 1);
                break;
            case 0 or 2:
                PoolManager.Instance.Show_ObjectPool("fx_money_Coll_01", StartPos);
                manager.SpawnMoney(MoneySpawnCount, StartPos);
                if (hurts) manager.Heal(0, -manager.StageMission_TargetCount);
                Move = true;
                break;
        }
        Object.On = false;
    }

    /// <summary>A straight flight of the coin itself to the counter; `run_Move` goes on with it.</summary>
    public void OnMove()
    {
        Move = true;
        T = 0;
        StartPos = Object.Position;
    }

    public void run_Move()
    {
        if (!Move) return;
        T += Clock.Delta;
        Object.Position = Blend.Lerp(StartPos, Manager.Instance.GetMoneyPos(), T);
        if (T <= 1) return;
        PoolManager.Instance.Show_ObjectPool("fx_money_Hit", Object.Position);
        Object.On = false;
    }
}
