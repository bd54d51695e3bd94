using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Names the stage at its start and fades within the first second of play.</summary>
public sealed class ui_Screen_FadeInOut : Component
{
    const int TextHunt = 145, TextWave = 146;
    const float TitleHold = 1.5f;

    static readonly Color stageColor = new(1, 0.2f, 0.22f);

    public SceneObject[] go_Root_Stage = [], go_Root_Challenge = [];
    /// <summary>Each text and, behind it, its shadow.</summary>
    public Label[] Label_FadeOut_Lv = [], Label_FadeOut_Stage = [], Label_FadeOut_Quest = [];
    /// <summary>As those of the display.</summary>
    public Caption[] Text_Level = [];
    /// <summary>What the texts stand on.</summary>
    public Widget img_Band = null!;
    [NotAuthored] public bool bFade;
    /// <summary>Seconds since the fade began; below 0 while the text stands.</summary>
    [NotAuthored] public float FadeTime;

    public void OnFade_OutandIn(int _lv, int _stage)
    {
        var manager = Manager.Instance;
        bool challenge = manager.QuestChallenge;
        foreach (SceneObject part in go_Root_Stage) part.On = !challenge;
        foreach (SceneObject part in go_Root_Challenge) part.On = challenge;
        if (challenge) Write(Label_FadeOut_Quest, SystemText(Data_Manager.Instance.ChallengeType == 0 ? TextHunt : TextWave));
        else
        {
            Write(Label_FadeOut_Lv, Text_Level[_lv].Text);
            Write(Label_FadeOut_Stage, (_stage + 1).ToString());
        }
        Show_Fade_OutandIn();
        Colour(1);
        bFade = true;
        FadeTime = challenge ? -TitleHold : 0;
    }

    public void Show_Fade_OutandIn() => Object.On = true;

    /// <summary>However early it ends, stars won from now on flash.</summary>
    public void Hide_Fade_OutandIn()
    {
        if (bFade) Manager.Instance.Display?.ui_StageStarFx_Active(true);
        bFade = false;
        Object.On = false;
    }

    public override void Step()
    {
        if (!bFade || !Manager.Instance.isGamePlay()) return;
        FadeTime += Clock.Delta;
        if (FadeTime <= 0) return;
        Colour(Math.Max(1 - FadeTime, 0));
        if (FadeTime > 1) Hide_Fade_OutandIn();
    }

    void Colour(float alpha)
    {
        img_Band.Alpha = alpha;
        Fade(Label_FadeOut_Lv, Color.White, alpha);
        Fade(Label_FadeOut_Stage, stageColor, alpha);
        Fade(Label_FadeOut_Quest, Color.White, alpha);
    }

    static void Write(Label[] labels, string text)
    {
        foreach (Label label in labels) label.Text = text;
    }

    static void Fade(Label[] labels, Color color, float alpha)
    {
        for (int i = 0; i < labels.Length; i++) labels[i].Tint = (i == 0 ? color : labels[i].Tint).WithAlpha(alpha);
    }
}
