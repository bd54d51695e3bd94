namespace Nightward.Game;

/// <summary>A line of an item's description, in the colour of its code. Its kind tells which sign it has, whatever the language.</summary>
public readonly record struct ItemLine(ItemLine.KIND Kind, string Label, string Value = "", string Color = "")
{
    public enum KIND { About, Power, Health, Magazine, Attack, Set, Skill }

    /// <summary>The label of a set's or a skill's line has a colon of its own.</summary>
    public string Joint => Value == "" ? "" : Kind is KIND.Set or KIND.Skill ? " " : Languages.Colon;

    public override string ToString() => Color + Label + Joint + Value;
}
