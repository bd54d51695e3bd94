using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Says with which key the ladder, wall or bar before him is taken.</summary>
public sealed class WayKey : Component
{
    const float Gap = 7, Margin = 14, Edge = 8, Above = 44;

    public Sprite Plate = null!;
    public KeyHint Cap = null!;
    public Label Word = null!;
    public Caption Text_Climb = null!, Text_Down = null!, Text_Bar = null!;

    internal bool Shows(Key key) => Plate.Object.On && Cap.Key == key;

    /// <summary>It ends where the row begins, or stands above a row that leaves no room.</summary>
    internal void Copy(float right)
    {
        if (!Manager.Instance.sc_Player) return;
        var gunner = Manager.Instance.Gunner;
        // a step on a wall takes him from one state into the same again
        if (gunner.GetMoveLerpActive()) return;
        var way = gunner.FindWay();
        Plate.Object.On = way != UnitPlayer.WAY.None;
        if (!Plate.Object.On) return;
        (Cap.Action, var caption) = way switch
        {
            UnitPlayer.WAY.Down => (Actions.LetGo, Text_Down),
            UnitPlayer.WAY.Bar => (Actions.Jump, Text_Bar),
            _ => (Actions.Climb, Text_Climb)
        };
        // its new width is needed now, or the sign lies on the word for a frame
        Cap.Animate(0, 0);
        Word.Text = caption.Text;
        Plate.Width = Cap.Width + Gap + Word.Width + 2 * Margin;
        Object.LocalPosition = right - Plate.Width < Edge - Interface.Width / 2 ? new(0, Above, 0) : new(right - Plate.Width / 2, 0, 0);
        Cap.Object.LocalPosition = new(Margin - Plate.Width / 2 + Cap.Width / 2, 0, 0);
        Word.Object.LocalPosition = new(Plate.Width / 2 - Margin - Word.Width / 2, 0, 0);
    }
}
