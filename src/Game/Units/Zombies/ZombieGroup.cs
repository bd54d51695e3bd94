using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a show on all zombies of an area that are awake.</summary>
public sealed partial class ZombieGroup : Component
{
    /// <summary>The left and right edge, from the group's x.</summary>
    public Vector2 Area;
    public Info_ShowInfo? info_ShowInfo;
    [NotAuthored] public Vector2 AreaPos;
    [NotAuthored] public int FloorNum;

    public override void Shown() => Area_Update();

    public void Area_Update()
    {
        Vector3 place = Object.Position;
        AreaPos = new Vector2(place.X) + Area;
        FloorNum = Info.GetFloorNum(place.Y);
    }

    public void PutShow() => PutShow(info_ShowInfo);

    public void PutShow(Info_ShowInfo? _show)
    {
        var manager = Manager.Instance;
        for (int i = 0; i < manager.GetZombieCount(); i++)
        {
            var zombie = manager.GetZombie(i);
            float x = zombie.Tm.Position.X;
            if (zombie.FloorNum != FloorNum || zombie.MainState is EnumList.UNITACTION.sleep or EnumList.UNITACTION.death || x < AreaPos.X || x > AreaPos.Y)
                continue;
            if (zombie.sc_ShowPlay) zombie.sc_ShowPlay.ShowStop(false);
            zombie.OnShowPlay(_show);
        }
    }
}
