using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Counts the labels on and below its object, and names those with a text that no font of this machine can show.</summary>
[Agreed]
public sealed class Editor_Check : Component
{
    [NotAuthored] public List<Label> LabelList = [];

    public override void Shown()
    {
        LabelList.Clear();
        FindScript(Object);
        Log.Info("Label Count : " + Num.Text(LabelList.Count));
        foreach (var label in LabelList.Where(label => !Fonts.CanShow(label.Text)))
            Log.Info(label.Object.Parent is { } parent ? $"{parent.Name} / {label.Object.Name}" : label.Object.Name);
    }

    public void FindScript(SceneObject _tm)
    {
        LabelList.AddRange(_tm.Components.OfType<Label>());
        for (int i = 0; i < _tm.ChildCount; i++) FindScript(_tm.Child(i));
    }
}
