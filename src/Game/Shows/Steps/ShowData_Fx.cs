using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Spawns an effect.</summary>
[Reads("shows the effect or template of this name", "Bone where", "Link On: stays on the bone", "Pos from there", "Axis World: doesn't turn with it", "SearchBoneName with Bone=Name: below whom", "TargetType at whom",
    "Type None: not at a body", "SpawnType PfLoad: a copy of its own", "fx_pf of this template")]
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
