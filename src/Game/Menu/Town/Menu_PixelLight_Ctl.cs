using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The lights of the menu's world: the lamps around the middle of the picture, and one that pulses at the chosen stage.</summary>
public sealed class Menu_PixelLight_Ctl : Component
{
    public const int PixelCount = 20;
    const float Nowhere = -100;

    /// <summary>As in stages: a lamp of size 10 lights what is within 2.6 units.</summary>
    const float ReachOfSize = 0.26f;

    static readonly Color chosen = new(1, 0.76f, 0.4f);

    public SceneObject tm_PixelLightCenter = null!;
    [NotAuthored]
    public float[] Shader_PosX = new float[PixelCount], Shader_PosY = new float[PixelCount], Shader_PosZ = new float[PixelCount],
        Shader_Size = new float[PixelCount], Shader_Power = new float[PixelCount];
    /// <summary>All lamps, those of this step in their order, and how far each is.</summary>
    [NotAuthored] public List<PixelLightPos> PixelLightList = [], PixelLightPos_List = [];
    [NotAuthored] public List<float> PixelLightPosDist_List = [];
    /// <summary>A lamp farther to the left or right than this gives no light.</summary>
    public float LightPosCheck_Dist = 5;
    /// <summary>The light of the chosen stage: how fast and how far it pulses, its size and power.</summary>
    public float Select_TimeMul = 3, Select_Size = 1, Select_Size_AddSize = 0.2f, Select_Size_AddMax = 1, Select_Power = 1;
    [NotAuthored] public float Select_Size_Add;
    [NotAuthored] public bool bPlus = true;
    [NotAuthored] public Vector3 Select_Pos;
    public Vector3 Select_Pos_Offset;

    readonly Color[] colors = new Color[PixelCount];

    public override void Shown()
    {
        PixelLightList.Clear();
        Object.AllBelow(PixelLightList);
        Engine.Lights.Gather += Shine;
    }

    public override void Hidden() => Engine.Lights.Gather -= Shine;

    /// <summary>Lights the picture with the same values that the shaders get.</summary>
    void Shine()
    {
        // another place may stand where the town does
        if (Manager.Instance.sc_Menu is { } menu && !menu.MenuRay_Camera.Object.On) return;
        Engine.Lights.Add(Select_Pos, chosen * Select_Power, GetLightSize());
        for (int i = 0; i < PixelCount; i++)
            if (Shader_Power[i] > 0)
                Engine.Lights.Add(new(Shader_PosX[i], Shader_PosY[i], Shader_PosZ[i]), colors[i] * Shader_Power[i], MathF.Sqrt(Shader_Size[i]) * ReachOfSize);
    }

    public void SetSelectPos(Vector3 _pos)
    {
        Select_Size_Add = 0;
        bPlus = true;
        Select_Size_AddMax = Select_Size * Select_Size_AddSize;
        Select_Pos = _pos + Select_Pos_Offset;
    }

    public float GetLightSize() => Select_Size + Select_Size_Add;

    public override void FixedStep()
    {
        OnPixelLight_Update();
        Select_Size_Add += Clock.FixedDelta * Select_TimeMul * (bPlus ? 1 : -1);
        if (bPlus ? Select_Size_Add > Select_Size_AddMax : Select_Size_Add < 0) bPlus = !bPlus;
    }

    public void OnPixelLight_Update()
    {
        Rank();
        Vector3 center = tm_PixelLightCenter.Position;
        for (int i = 0; i < PixelCount; i++) Fill(i, center.X);
        ShaderGlobals.Set("_Global_Menu_PlayerLight_x", Select_Pos.X);
        ShaderGlobals.Set("_Global_Menu_PlayerLight_y", Select_Pos.Y);
        ShaderGlobals.Set("_Global_Menu_PlayerLight_z", Select_Pos.Z);
        ShaderGlobals.Set("_Global_Menu_PlayerLight_Size", GetLightSize());
        ShaderGlobals.Set("_Global_Menu_PlayerLight_Power", Select_Power);
        ShaderGlobals.Set("_Global_Menu_ZLight_Size", Shader_Size);
        ShaderGlobals.Set("_Global_Menu_ZLight_x", Shader_PosX);
        ShaderGlobals.Set("_Global_Menu_ZLight_y", Shader_PosY);
        ShaderGlobals.Set("_Global_Menu_ZLight_z", Shader_PosZ);
        ShaderGlobals.Set("_Global_Menu_ZLight_Power", Shader_Power);
    }

    void Rank()
    {
        PixelLightPos_List.Clear();
        PixelLightPosDist_List.Clear();
        Vector3 center = tm_PixelLightCenter.Position;
        for (int i = 0; i < PixelLightList.Count; i++)
        {
            Vector3 at = PixelLightList[i].tm_LightPos!.Position;
            PixelLightPos_List.Add(PixelLightList[i]);
            PixelLightPosDist_List.Add(MathF.Abs(at.X - center.X + at.Y - center.Y));
        }
        BgMtlManager.FastSort(PixelLightPos_List, PixelLightPosDist_List);
    }

    void Fill(int slot, float middle)
    {
        if (slot < PixelLightPos_List.Count)
        {
            var lamp = PixelLightPos_List[slot];
            Vector3 at = lamp.tm_LightPos!.Position;
            if (at.X > middle - LightPosCheck_Dist && at.X < middle + LightPosCheck_Dist)
            {
                (Shader_PosX[slot], Shader_PosY[slot], Shader_PosZ[slot]) = (at.X, at.Y, at.Z);
                Shader_Size[slot] = lamp.GetLightSize() * lamp.GetLightSize();
                Shader_Power[slot] = lamp.Enabled ? lamp.LightPower : 0;
                colors[slot] = lamp.Color;
                return;
            }
        }
        Shader_PosX[slot] = Shader_PosY[slot] = Nowhere;
        Shader_Size[slot] = -1;
        Shader_Power[slot] = 0;
    }
}
