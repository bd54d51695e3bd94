using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Poses the map's camera by where its target is: near the gunner's place it comes closer, over the map it stands back.</summary>
public sealed class Menu_CameraPos : Component
{
    const float Home = 8, LeftEnd = -12, RightStep = 0.1f, LeftStep = 0.05f;

    [NotAuthored] public Vector2?[] oldTouchPositions = new Vector2?[2];
    [NotAuthored] public Vector2 oldTouchVector;
    [NotAuthored] public float oldTouchDistance;
    public SceneObject tm_Target = null!;
    public SceneObject tm_AutoModePos = null!, tm_StageSelectPos = null!;
    /// <summary>Two fingers push the camera to and fro.</summary>
    public bool ScreenSize;
    public Vector2 ScreenSizeMin_Max;
    public float AddPosZ;
    [NotAuthored] public Vector3 LerpStartPos, LerpEndPos;

    public override void LateStep()
    {
        run_Pose();
        run_Depth();
    }

    public void run_Pose()
    {
        float x = tm_Target.Position.X;
        bool right = tm_AutoModePos.Position.X <= x;
        var (from, to) = right ? (tm_AutoModePos, tm_StageSelectPos) : (tm_StageSelectPos, tm_AutoModePos);
        float t = Math.Clamp(right ? (x - Home) * RightStep : (x - LeftEnd) * LeftStep, 0, 1);
        Vector3 depth = new(0, 0, AddPosZ);
        LerpStartPos = from.Position + depth;
        LerpEndPos = to.Position + depth;
        Object.Position = Blend.Lerp(LerpStartPos, LerpEndPos, t);
        Object.Rotation = Quaternion.Slerp(from.Rotation, to.Rotation, t);
    }

    void run_Depth()
    {
        var fingers = Input.Pointers;
        if (fingers.Count == 1) return;
        if (fingers.Count != 2)
        {
            oldTouchPositions[0] = oldTouchPositions[1] = null;
            return;
        }
        if (!ScreenSize) return;
        Vector2 between = fingers[0].Position - fingers[1].Position;
        float distance = between.Length();
        if (oldTouchPositions[1] is not null && distance != 0 && oldTouchDistance != 0)
            AddPosZ = MathF.Min(MathF.Max(AddPosZ * oldTouchDistance / distance, ScreenSizeMin_Max.X), ScreenSizeMin_Max.Y);
        (oldTouchPositions[0], oldTouchPositions[1]) = (fingers[0].Position, fingers[1].Position);
        (oldTouchVector, oldTouchDistance) = (between, distance);
    }
}
