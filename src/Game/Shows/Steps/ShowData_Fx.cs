using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Spawns an effect.</summary>
public sealed class ShowData_Fx : ShowStep
{
    public enum TYPE { ObjectPool, PfLoad }

    public TYPE SpawnType;
    public string Fx = "";
    public SceneObject? fx_pf;
    public EnumList.UNITTYPE Type;
    public EnumList.SWITCH Link = EnumList.SWITCH.Off;
    public EnumList.AXISTYPE Axis;
    public EnumList.BIP Bone;
    public string SearchBoneName = "";
    public Vector3 Pos;
}
