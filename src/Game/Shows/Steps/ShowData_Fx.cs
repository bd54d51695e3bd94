using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Spawns an effect.
public sealed partial class ShowData_Fx
{
    public enum TYPE { ObjectPool, PfLoad }

    [NotAuthored] public SHOWPLAY_STATE State;
    public TYPE SpawnType;
    public string Fx = "";
    public SceneObject? fx_pf;
    public EnumList.TARGETTPYE TargetType;
    public EnumList.UNITTYPE Type;
    public EnumList.SWITCH Link = EnumList.SWITCH.Off;
    public EnumList.AXISTYPE Axis;
    public EnumList.BIP Bone;
    public string SearchBoneName = "";
    public Vector3 Pos;
    public float StartTime;
}
