using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The ring of a spot: it closes as the gunner's hips come near, and a press then is a hit or a miss.</summary>
public sealed partial class MiniGame_Timing_Ui : Component
{
    const float HitDistance = 0.3f, TryDistance = 1;

    public SceneObject tm_Img = null!;
    public Sprite img_Ring = null!;
    public SceneObject tm_img_Ring = null!;
    /// <summary>One for each reward.</summary>
    public SceneObject[] pf_fx_Complete = [];
    public SceneObject? pf_fx_Failed;
    [NotAuthored] public MiniGame_Timing_Obj? Parent;

    public void Init(MiniGame_Timing_Obj obj) => Parent = obj;

    public override void Step()
    {
        if (!Parent) return;
        float distance = MathF.Abs(Manager.Instance.Gunner.GetTm_Pos(BIP.Pelvis).X - Parent.Tm.Position.X);
        tm_img_Ring.LocalScale = new Vector3(Blend.Lerp(0.15f, 1.5f, distance * 0.7f));
        img_Ring.Tint = Color.White.WithAlpha(1 - MathF.Min(distance * 0.5f, 0.9f));
        if (distance >= TryDistance || Clock.Delta == 0 || !IsPressed()) return;
        if (distance < HitDistance) Hit(Parent);
        else Show(pf_fx_Failed, tm_Img.Position);
        Parent.Use();
        Object.On = false;
    }

    /// <summary>A click or the first finger on the screen. Keys press the buttons that a finger would.</summary>
    static bool IsPressed()
    {
        if (Manager.Instance.ControllerType != CONTROLLERTYPE.TOUCH) return false;
        var pointers = Input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i] is { Id: 0, WentDown: true }) return true;
        return Input.WentDown(Actions.LeftGun) || Input.WentDown(Actions.RightGun) || Input.WentDown(Actions.Hammer) || Input.WentDown(Actions.Jump);
    }

    void Hit(MiniGame_Timing_Obj spot)
    {
        int reward = (int)spot.Reward;
        Show(reward < pf_fx_Complete.Length ? pf_fx_Complete[reward] : null, spot.tm_Ui_IconPos.Position);
        if (Manager.Instance.sc_MiniGame_Timing is { } counter && counter) counter.AddMiniGame_Timing_Complete();
    }

    static void Show(SceneObject? effect, Vector3 place)
    {
        if (effect) effect.Copy(place).On = true;
    }
}
