/*
 * Builds a stage number or mark from copies of template objects and shows its state by material or
 * by a lock. OnShowNum stores what to show and rebuilds the copies, SeachMtl then collects their
 * renderers, and OnState works on that list. This order matters: OnState does nothing while the
 * list is empty, and after a rebuild the list still holds the previous copies' renderers until
 * SeachMtl runs again.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a number as a row of solid digits, or a single mark.</summary>
public sealed class Kb_MeshNum : Component
{
    public enum PIVOT { Left, Center }

    /// <summary>
    /// Indices into go_Pf_MeshNum, right behind the digits 0 to 9.
    /// </summary>
    const int CutsceneMark = 10, RandomMark = 11;

    public PIVOT Pivot;
    /// <summary>The digits, then the marks of cutscenes and of random stages.</summary>
    public SceneObject[] go_Pf_MeshNum = null!;
    /// <summary>How far each digit stands from the one before it.</summary>
    public float[] CharDist = null!;
    public SceneObject tm_SpawnPoint = null!;
    public int ShowNum;
    public Material Mtl_Select = null!, Mtl_None = null!, Mtl_Lock = null!;
    [NotAuthored] public List<Renderer> RendererList = [];
    public SceneObject go_Lock = null!;
    public Menu_MeshStageNum.TYPE StageType;

    public void OnShowNum(int _num, int _type)
    {
        // Both fields must be set before SpanwMeshNum, which reads them.
        StageType = (Menu_MeshStageNum.TYPE)_type;
        ShowNum = _num;
        SpanwMeshNum();
    }

    public void SpanwMeshNum()
    {
        tm_SpawnPoint.DestroyChildren();
        switch (StageType)
        {
            case Menu_MeshStageNum.TYPE.Cutscene: Spawn(CutsceneMark, 0); break;
            case Menu_MeshStageNum.TYPE.Random: Spawn(RandomMark, 0); break;
            case Menu_MeshStageNum.TYPE.Stage or Menu_MeshStageNum.TYPE.Challenge: SpawnDigits(); break;
        }
    }

    /// <summary>To be called again whenever the digits were rebuilt.</summary>
    public void SeachMtl()
    {
        RendererList.Clear();
        for (int i = 0; i < tm_SpawnPoint.ChildCount; i++)
            if (tm_SpawnPoint.Child(i).Get<Renderer>() is { } renderer) RendererList.Add(renderer);
    }

    public void OnState(Menu_MeshStageNum.STATE _state)
    {
        if (RendererList.Count == 0 || !Enum.IsDefined(_state)) return;
        bool locked = _state == Menu_MeshStageNum.STATE.Lock;
        tm_SpawnPoint.On = !locked;
        go_Lock.On = locked;
        // Visibility is already set; the materials stay as they are.
        if (_state == Menu_MeshStageNum.STATE.Cutscene) return;
        var material = locked ? Mtl_Lock : _state == Menu_MeshStageNum.STATE.Select ? Mtl_Select : Mtl_None;
        foreach (var renderer in RendererList) renderer.Material = material;
    }

    void SpawnDigits()
    {
        float width = 0;
        string digits = Num.Text(ShowNum);
        for (int i = 0; i < digits.Length; i++)
        {
            int digit = digits[i] - '0';
            // The gap depends on the digit being placed, so the first one's is unused. For 17 with
            // CharDist[7] = 0.5, the 7 stands at 0.5; centred, the digits stand at -0.25 and 0.25.
            if (i > 0) width += CharDist[digit];
            Spawn(digit, width);
        }
        if (Pivot != PIVOT.Center) return;
        for (int i = 0; i < tm_SpawnPoint.ChildCount; i++) tm_SpawnPoint.Child(i).LocalPosition -= new Vector3(width * 0.5f, 0, 0);
    }

    void Spawn(int template, float x)
    {
        var sign = go_Pf_MeshNum[template].Copy(tm_SpawnPoint);
        // The reset comes before the position, which it would otherwise undo.
        Info.TransformLocalReset(sign);
        sign.LocalPosition = new(x, 0, 0);
    }
}
