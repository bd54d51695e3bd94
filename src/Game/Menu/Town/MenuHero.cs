using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The gunner on the map runs after the camera, so that he and his coins stay in the picture. He is there when it opens, and stops between two markers, where he hides no stars.</summary>
public sealed class MenuHero : Component
{
    /// <summary>How far his place may move before he follows, and how far behind he ever falls.</summary>
    const float Slack = 0.3f, Farthest = 6;
    const float Slowest = 1.6f, CatchUp = 2.5f, Opening = 0.5f;

    /// <summary>He stops here, out of the best players' way.</summary>
    public float LeftEnd;
    /// <summary>Where the first gap between markers is, and how far it is from one to the next.</summary>
    public float FirstGap, GapStep = 1;
    public SceneObject tm_Place = null!;
    public ShowPlay sc_ShowPlay = null!;
    public Info_ShowInfo show_Idle = null!, show_Run = null!;

    bool runs;
    float open;

    public override void Step()
    {
        float gap = FirstGap + MathF.Round((tm_Place.Position.X - FirstGap) / GapStep) * GapStep;
        float goal = MathF.Max(gap, LeftEnd);
        // the camera finds its first place meanwhile
        if (open < Opening) Object.Position = Object.Position with { X = goal };
        open += Clock.Delta;
        float way = Math.Clamp(goal - Object.Position.X, -Farthest, Farthest);
        if (!runs && MathF.Abs(way) < Slack) return;
        float step = MathF.Max(MathF.Abs(way) * CatchUp, Slowest) * Clock.Delta;
        runs = step < MathF.Abs(way);
        Object.Position = Object.Position with { X = runs ? goal - way + MathF.CopySign(step, way) : goal };
        Object.Rotation = Turn.Degrees(0, runs ? MathF.CopySign(90, way) : 130, 0);
        sc_ShowPlay.OnShowPlay(runs ? show_Run : show_Idle);
    }

    /// <summary>His running clip calls this at every step.</summary>
    public void OnSoundFoot() => Sound.Instance.Play(Sound.SOUNDMENU.run_Pc);
}
