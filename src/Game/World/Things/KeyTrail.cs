using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Arrows from a locked gate to its key, and back to the gate for who has it.</summary>
public sealed partial class KeyTrail : Component
{
    public LifeObj Gate = null!;
    public SceneObject ToKey = null!, ToGate = null!;

    public override void Step()
    {
        bool hasKey = Gate.ItemKeyCheck();
        ToKey.On = !hasKey;
        ToGate.On = hasKey && !Gate.isOpen();
        if (!hasKey || Gate.IconType != IconList.TYPE.Key) return;
        // now it tells which button turns the key
        Gate.IconHide();
        Gate.IconType = IconList.TYPE.Hammer;
    }
}
