using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The lights of a stage: one that follows the gunner and the ten lamps nearest to him.
[Runs(Late = RunsAttribute.Lights)]
public sealed class BgMtlManager : Component
{
    public const int Shader_ValueName_Count = 10;

    public float Size = 1, Power = 1;
    public SceneObject? tm_Target;
    public Vector2 PlayerPos;

    /// How fast the gunner's light pulses.
    public float AddSizeValue = 1;
    public bool bAddState = true;
    public float AddSize;
    public readonly float[] Shader_PosX = new float[Shader_ValueName_Count], Shader_PosY = new float[Shader_ValueName_Count],
        Shader_Size = new float[Shader_ValueName_Count], Shader_Power = new float[Shader_ValueName_Count];
    public List<PixelLightPos> PixelLightPos_List = [];

    /// A lamp farther to the left or right than this gives no light.
    public float LightPosCheck_Dist = 5;

    public void ShaderValue_Init() => throw new NotImplementedException();
    public void SetPos_ZLight() => throw new NotImplementedException();
    public void PlayPos_Update() => throw new NotImplementedException();
}
