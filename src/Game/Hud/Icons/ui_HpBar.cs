using Nightward.Engine;

namespace Nightward.Game;

/// A health bar over a unit.
public sealed partial class ui_HpBar : Component
{
    public enum TYPE { LV, LV_Height, HP }

    public SceneObject[] go_HpType = [];
    public Sprite[] img_Hpbar = [], img_HpbarBg = [], img_HpbarBg2 = [];
    public Label[] Label_Lv = [];
    public AttachUi sc_Follow = null!;
    public Hide sc_Hide = null!;

    public void HpInit(SceneObject? tm, float sizeY) { }
    public void HpUpdate(TYPE type, SceneObject? tm, float sizeY, float amount, int lv) { }
    public void SetDeapthNum(int n) { }
    public void Hide() => Object.On = false;
}
