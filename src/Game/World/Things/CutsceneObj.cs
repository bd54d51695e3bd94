using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A thing that shows glide from one place to another, and what it drags along.</summary>
public sealed partial class CutsceneObj : Component
{
    public SceneObject? Tm_AttachObj;
    public SceneObject Tm_Move = null!;
    [NotAuthored] public bool bMoveLerp;
    [NotAuthored] public float MoveLerpTime, MoveLerpMul;
    [NotAuthored] public Vector3 MoveLerp_StartPos, MoveLerp_EndPos;

    public override void Shown()
    {
        bMoveLerp = false;
        MoveLerpTime = MoveLerpMul = 0;
    }

    /// <summary>From one local place to another; without a duration it stays where it is.</summary>
    public void OnMoveLerp(Vector3 start, Vector3 end, float duration)
    {
        (MoveLerp_StartPos, MoveLerp_EndPos) = (start, end);
        bMoveLerp = duration > 0;
        MoveLerpTime = 0;
        MoveLerpMul = bMoveLerp ? 1 / duration : 0;
    }

    public override void Step()
    {
        if (!bMoveLerp) return;
        MoveLerpTime += Clock.Delta * MoveLerpMul;
        if (MoveLerpTime > 1) bMoveLerp = false;
        else Place(MoveLerpTime);
    }

    /// <summary>What it will look like at a time, for authors.</summary>
    [Agreed]
    public void EDIT_MoveLerp(Vector3 start, Vector3 end, float startTime, float endTime, float currentTime)
    {
        (MoveLerp_StartPos, MoveLerp_EndPos) = (start, end);
        Place(endTime > startTime ? currentTime / (endTime - startTime) : 1);
    }

    void Place(float way)
    {
        Tm_Move.LocalPosition = Blend.Lerp(MoveLerp_StartPos, MoveLerp_EndPos, way);
        if (Tm_AttachObj) Tm_AttachObj.Position = Tm_Move.Position;
    }
}
