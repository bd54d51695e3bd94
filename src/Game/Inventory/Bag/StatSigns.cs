using Nightward.Engine;
using static Nightward.Game.BagWords;

namespace Nightward.Game;

/// <summary>Puts a sign before each line of an item's description, so that it is read at a glance. Hangs below the label.</summary>
public sealed class StatSigns : Component, IAnimated
{
    const int Power = 12, Health = 17, Skill = 26, Magazine = 34, Attack = 86, SetBonus = 61;

    static readonly Color quiet = Info.GetColor(154, 168, 200);

    public Sprite[] img_Sign = null!;

    Label label = null!;
    string shown = "";

    public override void Created() => label = Object.Parent!.Get<Label>()!;

    public override void Shown() => Place();

    public void Animate(float delta, float realDelta)
    {
        if (label.Text != shown) Place();
    }

    void Place()
    {
        shown = label.Text;
        string[] lines = shown.Split('\n');
        for (int i = 0; i < img_Sign.Length; i++)
        {
            if (!(img_Sign[i].Object.On = i < lines.Length && ColorCode.Strip(lines[i]).Length > 0)) continue;
            (img_Sign[i].Image, img_Sign[i].Tint) = SignOf(lines[i]);
            img_Sign[i].Object.LocalPosition = new(0, label.Height * (1 - label.Pivot.Y) - label.MiddleOf(i), 0);
        }
    }

    /// <summary>By the word before the colon. "Set bonus" and "Skill" go on with other words of the list.</summary>
    internal static (string Image, Color Tint) SignOf(string line)
    {
        if (Tells(ItemText(SetBonus))) return ("Costumes", Info.GetColor(195, 162, 224));
        if (Tells(SystemText(Skill))) return ("Skills", Info.GetColor(255, 174, 0));
        if (Tells(SystemText(Magazine))) return ("Bullets", quiet);
        if (Tells(SystemText(Attack))) return ("Target", quiet);
        if (Tells(SystemText(Health))) return ("Heart", Info.GetColor(98, 210, 111));
        if (Tells(SystemText(Power))) return ("Sword", Info.GetColor(255, 122, 60));
        return ("Info", quiet);

        bool Tells(string word) => line.Contains(word + Languages.Colon, StringComparison.Ordinal);
    }
}
