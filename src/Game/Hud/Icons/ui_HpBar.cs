using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A health bar over a unit. It hides itself when nobody has refreshed it for a while.</summary>
public sealed class ui_HpBar : Component
{
    public enum TYPE { LV, LV_Height, HP }

    /// <summary>What a refresh adds to the time until it hides, and how long a tall zombie's bar stays.</summary>
    const float Refresh = 2, Hour = 3600, FadeTime = 0.25f;

    // by look
    public SceneObject[] go_HpType = [];
    public Sprite[] img_Hpbar = [], img_HpbarBg = [], img_HpbarBg2 = [];
    public Label[] Label_Lv = [];
    public AttachUi sc_Follow = null!;
    public Hide sc_Hide = null!;
    public TweenScale? tw_Scale;

    bool isEmpty;
    /// <summary>It would lie on another one.</summary>
    bool isCovered;
    float alpha = 1;
    int shown;

    internal bool IsWanted => Object.On && !isEmpty;

    /// <summary>Who has to live is never without one.</summary>
    internal bool IsFriend;

    /// <summary>From its middle to its edges, with the sign of the level.</summary>
    Vector2 Half => new(img_HpbarBg[shown].Width * 0.75f, MathF.Max(img_HpbarBg[shown].Height, img_HpbarBg2[shown].Height) / 2);

    /// <summary>Lower comes first. Who is seen stays so for a while.</summary>
    internal float Turn(float x)
    {
        const float First = 100, Stays = 0.5f;
        return MathF.Abs(sc_Follow.AttachPos.X - x) - (IsFriend ? 2 * First : shown == (int)TYPE.LV_Height ? First : isCovered ? 0 : Stays);
    }

    /// <summary>Of the first so many each keeps its place.</summary>
    internal void LeaveFree(List<ui_HpBar> others, int count)
    {
        isCovered = false;
        for (int i = 0; i < count && !isCovered && !IsFriend; i++)
        {
            Vector3 between = Object.LocalPosition - others[i].Object.LocalPosition;
            Vector2 room = Half + others[i].Half;
            isCovered = !others[i].isCovered && MathF.Abs(between.X) < room.X && MathF.Abs(between.Y) < room.Y;
        }
        if (isCovered && alpha > 0) Fade(0);
    }

    public override void Shown()
    {
        isCovered = false;
        if (tw_Scale) tw_Scale.Play();
    }

    /// <summary>Nothing hangs over the fallen.</summary>
    public override void Step()
    {
        // it goes with its owner
        if (sc_Follow.Tm_Target is { Active: false }) Hide();
        else if (alpha < 1 && !isEmpty && !isCovered) Fade(alpha + Clock.Delta / FadeTime);
    }

    void Fade(float to)
    {
        alpha = Math.Clamp(to, 0, 1);
        foreach (Label label in Label_Lv) label.Alpha = alpha;
        for (int i = 0; i < img_Hpbar.Length; i++) img_Hpbar[i].Alpha = img_HpbarBg[i].Alpha = img_HpbarBg2[i].Alpha = alpha;
    }

    public void HpInit(SceneObject? tm, float sizeY)
    {
        if (!tm) return;
        Object.On = true;
        sc_Follow.SetTarget(tm, sizeY);
    }

    public void HpUpdate(TYPE type, SceneObject? tm, float sizeY, float amount, int lv)
    {
        if (!tm) return;
        int look = shown = (int)type;
        for (int i = 0; i < go_HpType.Length; i++) go_HpType[i].On = i == look;
        if (sc_Follow.Tm_Target != tm) sc_Follow.SetTarget(tm, sizeY);
        if (look < Label_Lv.Length) Label_Lv[look].Text = lv < 0 ? "" : (lv + 1).ToString();
        Object.On = true;
        img_Hpbar[look].Fill = amount;
        isEmpty = amount <= 0;
        // a blow that fells somebody may halt the time in which it would fade
        if (isEmpty || !isCovered) Fade(isEmpty ? 0 : 1);
        sc_Hide.currentTime = type == TYPE.LV_Height ? -Hour : Math.Max(sc_Hide.currentTime - Refresh, 0);
    }

    /// <summary>Bars lent later lie below those lent earlier.</summary>
    public void SetDeapthNum(int n)
    {
        int depth = -4 * n;
        foreach (Label label in Label_Lv) label.Depth = depth;
        SetDepth(img_Hpbar, depth - 1);
        SetDepth(img_HpbarBg, depth - 2);
        SetDepth(img_HpbarBg2, depth - 3);
    }

    static void SetDepth(Sprite[] parts, int depth)
    {
        foreach (Sprite part in parts) part.Depth = depth;
    }

    /// <summary>Not any more when it hid meanwhile and was lent to another one.</summary>
    public bool IsOf(SceneObject tm) => !Object.On || sc_Follow.Tm_Target == tm;

    public void Hide() => Object.On = false;
}
