using Nightward.Engine;
using static Nightward.Game.ItemLine;

namespace Nightward.Game;

/// <summary>Puts a sign before each line of an item's description, so that it is read at a glance. Hangs below the label.</summary>
public sealed class StatSigns : Component
{
    static readonly Color quiet = Info.GetColor(154, 168, 200);

    public Sprite[] img_Sign = null!;

    /// <summary>Writes these lines into a label that has signs.</summary>
    public static void Write(Label label, ItemLine[] lines, bool inColumns = true)
    {
        label.Text = inColumns ? BagWords.InColumns(lines) : string.Join('\n', lines);
        Sprite[] signs = label.Object.GetBelow<StatSigns>()!.img_Sign;
        for (int i = 0; i < signs.Length; i++)
        {
            if (!(signs[i].Object.On = i < lines.Length)) continue;
            (signs[i].Image, signs[i].Tint) = SignOf(lines[i].Kind);
            signs[i].Object.LocalPosition = new(0, label.Height * (1 - label.Pivot.Y) - label.MiddleOf(i), 0);
        }
    }

    internal static (string Image, Color Tint) SignOf(KIND kind) => kind switch
    {
        KIND.Power => ("Sword", Info.GetColor(255, 122, 60)),
        KIND.Health => ("Heart", Info.GetColor(98, 210, 111)),
        KIND.Magazine => ("Bullets", quiet),
        KIND.Attack => ("Target", quiet),
        KIND.Set => ("Costumes", Info.GetColor(195, 162, 224)),
        KIND.Skill => ("Skills", Info.GetColor(255, 174, 0)),
        _ => ("Info", quiet)
    };
}
