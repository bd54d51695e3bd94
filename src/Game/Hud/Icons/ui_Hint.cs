using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bubble of a hint: it stands at one place of the stage and points at another.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class ui_Hint : Component
{
    [NotAuthored] public SceneObject? tm_UiPoint, tm_HintPoint;
    public AttachUi sc_AttachUi = null!;
    public SceneObject tm_img_HintPoint = null!;
    /// <summary>Turns its upper side to the pointer.</summary>
    public SceneObject tm_CircleBg = null!;

    public void Init(SceneObject tmUiPos, SceneObject tmHintPoint)
    {
        sc_AttachUi.SetTarget(tmUiPos, 0);
        (tm_UiPoint, tm_HintPoint) = (tmUiPos, tmHintPoint);
    }

    public void Active(bool state) => Object.On = state;

    public override void LateStep()
    {
        if (!tm_UiPoint || !tm_HintPoint) return;
        sc_AttachUi.TransformAttach(Object, tm_UiPoint.Position);
        sc_AttachUi.TransformAttach(tm_img_HintPoint, tm_HintPoint.Position);
        var way = Object.ToLocal(tm_img_HintPoint.Position);
        tm_CircleBg.LocalRotation = Turn.Degrees(0, 0, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI);
    }
}
