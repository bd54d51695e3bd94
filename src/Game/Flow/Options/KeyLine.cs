using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A line in the list of keys: all that does these things, on the keyboard and on the gamepad.</summary>
public sealed class KeyLine : Component, IAnimated
{
    const float Gap = 6;

    public InputAction[] Actions = [];
    /// <summary>Where the keys and the gamepad's buttons begin.</summary>
    public SceneObject Keys = null!, Pad = null!;

    public override void Created()
    {
        foreach (var action in Actions)
            foreach (var key in action.Keys) new SceneObject($"{key}", key < Key.PadLeft ? Keys : Pad) { Layer = Object.Layer }.Add<KeyHint>().Only = key;
    }

    public void Animate(float delta, float realDelta)
    {
        LineUp(Keys);
        LineUp(Pad);
    }

    static void LineUp(SceneObject keys)
    {
        float at = 0;
        for (int i = 0; i < keys.ChildCount; i++)
        {
            float width = keys.Child(i).Get<KeyHint>()!.Width;
            keys.Child(i).LocalPosition = new(at + width / 2, 0, 0);
            if (width > 0) at += width + Gap;
        }
    }
}
