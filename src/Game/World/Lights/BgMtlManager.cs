using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The lights of a stage: one that follows the gunner and the ten lamps nearest to him.</summary>
[Runs(Late = RunsAttribute.Lights)]
public sealed class BgMtlManager : Component
{
    public const int Shader_ValueName_Count = 10;
    const float Nowhere = -100;

    /// <summary>A lamp of size 10 lights what is within 3.8 units.</summary>
    const float ReachOfSize = 0.38f;

    public float Size = 1, Power = 1;
    public SceneObject? tm_Target;

    /// <summary>What falls on everything around the gunner: moonlight, unless the stage has another.</summary>
    public Color Faint = new(0.32f, 0.36f, 0.5f);

    /// <summary>The middle of the gunner's light.</summary>
    public Vector2 PlayerPos;

    /// <summary>How fast the gunner's light pulses.</summary>
    public float AddSizeValue = 1;
    public bool bAddState = true;
    public float AddSize;
    public readonly float[] Shader_PosX = new float[Shader_ValueName_Count], Shader_PosY = new float[Shader_ValueName_Count],
        Shader_Size = new float[Shader_ValueName_Count], Shader_Power = new float[Shader_ValueName_Count];
    public List<PixelLightPos> PixelLightPos_List = [];
    public List<float> PixelLightPosDist_List = [];

    /// <summary>A lamp farther to the left or right than this gives no light.</summary>
    public float LightPosCheck_Dist = 5;

    public override void Shown() => Engine.Lights.Gather += Shine;
    public override void Hidden() => Engine.Lights.Gather -= Shine;

    /// <summary>Lights the picture with the same places that the shaders get.</summary>
    void Shine()
    {
        if (tm_Target) Engine.Lights.Add(new(PlayerPos, -0.4f), Faint * Power, 1.1f + 0.2f * (Size + AddSize), hasSide: false);
        for (int i = 0; i < Shader_ValueName_Count && i < PixelLightPos_List.Count; i++)
        {
            if (Shader_Power[i] <= 0) continue;
            var lamp = PixelLightPos_List[i];
            Engine.Lights.Add(new(Shader_PosX[i], Shader_PosY[i], -0.3f), lamp.Color * Shader_Power[i], lamp.GetLightSize() * ReachOfSize, high: lamp.High);
        }
    }

    /// <summary>Takes all lamps that are shown, for a scene that no stage file lists them for.</summary>
    [Agreed]
    public void ShaderValue_Init()
    {
        if (!tm_Target) PlayPos_Update();
        for (int i = 0; i < Shader_ValueName_Count; i++) ZLightValue_Zero(i);
        PixelLightPos_List.Clear();
        PixelLightPos_List.AddRange(World.All<PixelLightPos>());
    }

    public void PlayPos_Update()
    {
        if (!tm_Target && Manager.Instance.sc_Player) tm_Target = Manager.Instance.sc_Player.Object;
    }

    public override void LateStep()
    {
        AddSize += Clock.Delta * AddSizeValue * (bAddState ? 1 : -1);
        if (AddSize > 1) bAddState = false;
        else if (AddSize < 0) bAddState = true;
        if (!tm_Target) return;
        PlayerPos = new(tm_Target.Position.X, tm_Target.Position.Y + 0.5f);
        Put_OnShaderValue_Player();
    }

    public override void FixedStep() => SetPos_ZLight();

    /// <summary>Gives the ten places to the nearest lamps within reach.</summary>
    public void SetPos_ZLight()
    {
        PixelLightPosDist_List.Clear();
        for (int i = 0; i < PixelLightPos_List.Count; i++) PixelLightPosDist_List.Add(Key(PixelLightPos_List[i]));
        FastSort(PixelLightPos_List, PixelLightPosDist_List);
        for (int i = 0; i < Shader_ValueName_Count; i++)
        {
            if (i >= PixelLightPos_List.Count || PixelLightPosDist_List[i] == float.MaxValue)
            {
                ZLightValue_Zero(i);
                continue;
            }
            var lamp = PixelLightPos_List[i];
            Vector3 at = lamp.tm_LightPos!.Position;
            (Shader_PosX[i], Shader_PosY[i]) = (at.X, at.Y);
            Shader_Size[i] = lamp.GetLightSize() * lamp.GetLightSize();
            Shader_Power[i] = lamp.LightPower;
        }
        Put_OnShaderValue_ZLight();
    }

    float Key(PixelLightPos lamp)
    {
        if (!lamp || !lamp.tm_LightPos) return float.MaxValue;
        Vector3 at = lamp.tm_LightPos.Position;
        return MathF.Abs(at.X - PlayerPos.X) < LightPosCheck_Dist ? GetLightDist(at.X, at.Y) : float.MaxValue;
    }

    public float GetLightDist(float _x, float _y) => Vector2.Distance(PlayerPos, new(_x, _y));

    /// <summary>Nearest first; of two that are equally near the earlier one. The lists hardly change from step to step.</summary>
    public static void FastSort(List<PixelLightPos> _lights, List<float> _keys)
    {
        for (int i = 1; i < _lights.Count; i++)
        {
            var light = _lights[i];
            float key = _keys[i];
            int at = i;
            for (; at > 0 && _keys[at - 1] > key; at--)
            {
                _lights[at] = _lights[at - 1];
                _keys[at] = _keys[at - 1];
            }
            _lights[at] = light;
            _keys[at] = key;
        }
    }

    public void ZLightValue_Zero(int _n)
    {
        Shader_PosX[_n] = Shader_PosY[_n] = Nowhere;
        Shader_Size[_n] = Shader_Power[_n] = 0;
    }

    void Put_OnShaderValue_Player()
    {
        ShaderGlobals.Set("_Global_PlayerLight_x", PlayerPos.X);
        ShaderGlobals.Set("_Global_PlayerLight_y", PlayerPos.Y);
        ShaderGlobals.Set("_Global_PlayerLight_Size", Size * (Size + AddSize));
        ShaderGlobals.Set("_Global_PlayerLight_Power", Power);
    }

    void Put_OnShaderValue_ZLight()
    {
        ShaderGlobals.Set("_Global_ZLight_Size", Shader_Size);
        ShaderGlobals.Set("_Global_ZLight_x", Shader_PosX);
        ShaderGlobals.Set("_Global_ZLight_y", Shader_PosY);
        ShaderGlobals.Set("_Global_ZLight_Power", Shader_Power);
    }
}
