using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Puts one special unit into the stage when the gunner comes near.</summary>
public sealed class NpcPoint : Component
{
    public int NpcNum;
    public SceneObject? tm_SpawnPoint;

    /// <summary>The unit has come: it comes once in a play.</summary>
    public bool Spawn;
    public bool bShowStar = true;
    public int StarNum;

    public override void Step()
    {
        if (Spawn || !Manager.Instance.isGamePlay()) return;
        Star_Check();
        NpcSpawn();
    }

    /// <summary>Takes over the star that the mark carries.</summary>
    public void Star_Check()
    {
        var star = Get<Star>();
        bShowStar = star && !star.IsOff;
        if (star) StarNum = star.StarNum;
    }

    public void NpcSpawn()
    {
        if ((int)(Object.Position.X / MapCombineCheck.BlockSize) - 2 >= Manager.Instance.GetPlayerBlockNum()) return;
        Spawn = true;
        Vector3 at = (tm_SpawnPoint ? tm_SpawnPoint : Object).Position;
        if (PoolManager.Instance.Show_ObjectPool_Go($"Npc_{NpcNum:000}", at.X, at.Y, at.Z) is not { } unit || !bShowStar) return;
        bShowStar = false;
        if (PoolManager.Instance.Show_ObjectPool_Obj<Star>("Bg_Star_0", Object.Position) is not { } star) return;
        if (Get<Star>() is { } mark) star.AttachOffset = mark.AttachOffset;
        star.OnFollow(StarNum, unit);
    }
}
