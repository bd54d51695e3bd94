using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The lights of a stage: one that follows the gunner, and ten places for the lamps around him.</summary>
[Runs(Late = RunsAttribute.Lights)]
public sealed class BgMtlManager : Component
{
    public const int Shader_ValueName_Count = 10;
    const float Nowhere = -100, ListStep = 0.0031f;

    /// <summary>A lamp of size 10 lights what is within 3.8 units.</summary>
    const float ReachOfSize = 0.38f;

    static readonly List<PixelLightPos> PixelLightPos_CheckList = [];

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
        TakeKeys();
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

    /// <summary>The first ten lamps have the places. One of them that is out of reach leaves its place dark: no other takes it.</summary>
    public void SetPos_ZLight()
    {
        TakeKeys();
        FastSort(PixelLightPos_List, PixelLightPosDist_List);
        for (int i = 0; i < Shader_ValueName_Count; i++) Fill(i);
        Put_OnShaderValue_ZLight();
    }

    void TakeKeys()
    {
        PixelLightPosDist_List.Clear();
        foreach (var lamp in PixelLightPos_List)
        {
            Vector3 at = lamp.tm_LightPos!.Position;
            PixelLightPosDist_List.Add(GetLightDist(at.X, at.Y));
        }
    }

    void Fill(int slot)
    {
        if (slot < PixelLightPos_List.Count)
        {
            var lamp = PixelLightPos_List[slot];
            Vector3 at = lamp.tm_LightPos!.Position;
            if (at.X > PlayerPos.X - LightPosCheck_Dist && at.X < PlayerPos.X + LightPosCheck_Dist)
            {
                (Shader_PosX[slot], Shader_PosY[slot]) = (at.X, at.Y);
                Shader_Size[slot] = lamp.GetLightSize() * lamp.GetLightSize();
                Shader_Power[slot] = lamp.LightPower;
                return;
            }
        }
        ZLightValue_Zero(slot);
    }

    /// <summary>No real distance: a lamp farther up and as much farther to the left counts as near.</summary>
    public float GetLightDist(float _x, float _y) => MathF.Abs(_x - PlayerPos.X + _y - PlayerPos.Y);

    /// <summary>Smallest key first. The place in the list counts a little, so that two lamps about equally far don't take turns.</summary>
    public static void FastSort(List<PixelLightPos> _lights, List<float> _keys)
    {
        for (int i = 0; i < _keys.Count; i++) _keys[i] += i * ListStep;
        PixelLightPos_CheckList.Clear();
        PixelLightPos_CheckList.AddRange(_lights);
        for (int i = 0; i < _keys.Count; i++)
        {
            int rank = 0;
            for (int j = 0; j < _keys.Count; j++)
                if (_keys[j] < _keys[i] || _keys[j] == _keys[i] && j < i) rank++;
            _lights[rank] = PixelLightPos_CheckList[i];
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
