using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An interface element that stands at a point of the stage: over a unit, at a fixed place, or freely on the interface.</summary>
[Runs(Late = RunsAttribute.Attached)]
public partial class AttachUi : Component
{
    const float TargetCheckTime = 0.1f;

    public EnumList.FOLLOWTYPE Type;
    public Camera? gameCamera, uiCamera;
    public SceneObject? Tm_Target;
    public Vector3 Pos_Target, Pos_Offset;
    /// <summary>How far above its target.</summary>
    public float Uiheight;

    /// <summary>The point may move: it is looked up in every frame.</summary>
    [NotAuthored] public bool Follow;
    [NotAuthored] public Vector3 AttachPos;
    [NotAuthored] public SceneObject? go_Target;
    /// <summary>One of the dead, if it stands over him: while he comes out of the ground, it is over that already.</summary>
    UnitZombie? dead;
    [NotAuthored] public float time_TargetCheck;

    public SceneObject Tm => Object;

    public override void Shown() => Place();

    public override void Started() => Place();

    public override void LateStep()
    {
        if (Follow) TargetPosUpdate();
        if (Type == EnumList.FOLLOWTYPE.UiPos) return;
        isFollow();
        if (Type == EnumList.FOLLOWTYPE.Target) TargetCheck();
    }

    void Place()
    {
        TargetPosUpdate();
        if (Type != EnumList.FOLLOWTYPE.UiPos) isFollow();
    }

    public void SetTarget(SceneObject tm, float sizeY)
    {
        Type = EnumList.FOLLOWTYPE.Target;
        Tm_Target = go_Target = tm;
        Uiheight = sizeY;
        dead = tm.GetAbove<UnitZombie>();
    }

    public void SetPos(Vector3 pos)
    {
        Type = EnumList.FOLLOWTYPE.Pos;
        Pos_Target = pos;
        Place();
    }

    public void SetPos_Ui(Vector3 pos)
    {
        Type = EnumList.FOLLOWTYPE.UiPos;
        Object.Position = pos;
    }

    public void SetActive(bool state) => Object.On = state;

    public bool GetActive() => Object.On;

    public void SetCamera_Init(Camera? gameCamera, Camera? uiCamera) => (this.gameCamera, this.uiCamera) = (gameCamera, uiCamera);

    /// <summary>Puts another object where the point shows.</summary>
    public void TransformAttach(SceneObject tm, Vector3 attachPos)
    {
        if (!FindCameras()) return;
        var place = GetAttacPos(attachPos);
        if (float.IsNaN(place.X + place.Y + place.Z)) return;
        tm.Position = place;
        Snap(tm);
    }

    /// <summary>Where the interface shows a point of the world.</summary>
    public Vector3 GetAttacPos(Vector3 attachPos) => FindCameras() ? uiCamera!.FromViewport(gameCamera!.ToViewport(attachPos)) : Object.Position;

    [Agreed]
    public void SetVisible(bool state)
    {
        for (int i = 0; i < Object.ChildCount; i++) Object.Child(i).On = state;
    }

    public void TargetPosUpdate()
    {
        if (Type == EnumList.FOLLOWTYPE.UiPos) return;
        bool target = Type == EnumList.FOLLOWTYPE.Target;
        AttachPos = Pos_Offset + (target && Tm_Target ? Tm_Target.Position + new Vector3(0, Uiheight, 0) : Pos_Target);
        if (target && dead) AttachPos.Y = MathF.Max(AttachPos.Y, dead.Tm.Position.Y + Uiheight);
        Follow |= target;
    }

    public void isFollow() => TransformAttach(Object, AttachPos);

    /// <summary>Nothing stands over somebody who is gone.</summary>
    void TargetCheck()
    {
        time_TargetCheck += Clock.Delta;
        if (time_TargetCheck <= TargetCheckTime) return;
        time_TargetCheck = 0;
        if (!Tm_Target || !go_Target || !go_Target.On || dead && !dead.Object.On) Object.On = false;
    }

    bool FindCameras()
    {
        if (gameCamera && uiCamera) return true;
        if (Manager.Living is not { go_Camera: { Length: > 1 } cameras }) return false;
        if (!gameCamera) gameCamera = cameras[0];
        if (!uiCamera) uiCamera = cameras[1];
        return gameCamera && uiCamera;
    }

    /// <summary>On whole units pictures and texts stay sharp.</summary>
    protected static void Snap(SceneObject tm)
    {
        var place = tm.LocalPosition;
        tm.LocalPosition = new(MathF.Floor(place.X), MathF.Floor(place.Y), 0);
    }
}
