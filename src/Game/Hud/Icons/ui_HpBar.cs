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
    /// <summary>In the thick of a crowd there is no room for it.</summary>
    bool isCrowdedOut;
    /// <summary>On its way to its place, or thrown there with its owner, it would lie on another one.</summary>
    bool isCovered;
    /// <summary>Where it stood, and seconds for which it still stays up there.</summary>
    float height, stays;
    float alpha = 1;
    bool hasLevel = true;
    int shown;
    /// <summary>How far above its place it will stand.</summary>
    float lift;
    Vector3 face;
    Vector2 faceHalf;

    /// <summary>Where its owner has it by now, though it follows at the end of the frame only.</summary>
    internal Vector3 Place
    {
        get
        {
            sc_Follow.TargetPosUpdate();
            return sc_Follow.GetAttacPos(sc_Follow.AttachPos) + new Vector3(0, lift * Object.Scale.Y, 0);
        }
    }

    /// <summary>From its middle to its edges, with the sign of the level.</summary>
    internal Vector2 Half => new(img_HpbarBg[shown].Width * 0.75f, MathF.Max(img_HpbarBg[shown].Height, img_HpbarBg2[shown].Height) / 2);

    /// <summary>What no number may lie on, in the world: the bar, on its way up too, and the face of its owner down to the chin; or that face alone.</summary>
    internal bool FindCovered(out Vector3 middle, out Vector2 half)
    {
        (middle, half) = (default, default);
        bool hasFace = IsWanted && !IsOfThing && faceHalf != default;
        if (!IsSeen && !hasFace) return false;
        float scale = Object.Scale.Y, low = float.MaxValue, high = float.MinValue;
        if (hasFace) (middle, half.X, low, high) = (face, faceHalf.X, face.Y - faceHalf.Y * scale, face.Y + faceHalf.Y * scale);
        if (IsSeen)
        {
            Vector3 place = Place;
            float now = place.Y + (go_HpType[shown].LocalPosition.Y - lift) * scale, edge = Half.Y * scale;
            (middle, half.X) = (place, MathF.Max(half.X, Half.X));
            (low, high) = (MathF.Min(low, MathF.Min(place.Y, now) - edge), MathF.Max(high, MathF.Max(place.Y, now) + edge));
        }
        middle.Y = (low + high) / 2;
        half.Y = (high - low) / 2 / scale;
        return true;
    }

    internal bool IsSeen => Object.On && alpha > 0 && !isCrowdedOut;

    /// <summary>Also while there is no room for it.</summary>
    internal bool IsWanted => Object.On && !isEmpty;

    /// <summary>The one that was hit last, and the nearest ones, have the level and the full bar.</summary>
    internal bool IsLast = true, IsNear = true;
    /// <summary>Of somebody who stands out from the crowd.</summary>
    internal bool IsTall => shown == (int)TYPE.LV_Height;
    /// <summary>Who has to live is never without one.</summary>
    internal bool IsFriend;
    internal bool IsOfThing => shown == (int)TYPE.HP;
    /// <summary>Seconds since its owner was hit.</summary>
    internal float Rest { get; private set; }

    bool HasLevel => IsNear || shown != (int)TYPE.LV;

    /// <summary>Who has his place keeps it: those without one come after all who have.</summary>
    internal float Turn(float x)
    {
        const float Later = 100;
        return MathF.Abs(sc_Follow.AttachPos.X - x) + (IsTall ? -Later : isCrowdedOut ? Later : 0);
    }

    /// <summary>To every face, and to the first so many of the others. Those of humans, of the tall, of who was hit last and of the nearest rise over them; the rest are seen where they have a place of their own.</summary>
    internal void GiveWay(List<ui_HpBar> others, int count)
    {
        // any higher, and nobody would know whose it is
        const float LastHighest = 18, OthersHighest = 10, High = 36, Time = 0.06f, Patience = 0.4f;
        float highest = shown != (int)TYPE.LV || IsFriend ? High : IsLast ? LastHighest : OthersHighest;
        float before = Math.Clamp(height - Object.LocalPosition.Y, 0, lift);
        bool rises = IsNear || IsTall, isFree = Rise(0);
        if (lift >= before) stays = Patience;
        // it doesn't hop with each one who passes
        else if ((stays -= Clock.Delta) > 0) isFree = Rise(before);
        height = Object.LocalPosition.Y + lift;
        isCrowdedOut = shown == (int)TYPE.LV && !IsFriend && (!isFree || lift >= highest);
        var look = go_HpType[shown];
        float now = look.LocalPosition.Y;
        if (now != lift) look.LocalPosition = new(0, lift + (now - lift) * MathF.Exp(-Clock.Delta / Time), 0);

        bool Rise(float from)
        {
            const float Gap = 3, Wider = 16;
            lift = from;
            LeaveFaces(others);
            for (int i = 0; i < count && lift < highest; i++)
            {
                var other = others[i];
                if (other.isCrowdedOut) continue;
                Vector3 between = Object.LocalPosition - other.Object.LocalPosition;
                Vector2 room = Half + other.Half + new Vector2(isCrowdedOut ? Wider : Gap, Gap);
                float above = between.Y + lift - other.lift;
                if (MathF.Abs(between.X) >= room.X || MathF.Abs(above) >= room.Y - 0.5f) continue;
                if (!rises) return false;
                lift += room.Y - above;
                LeaveFaces(others);
                i = -1;
            }
            return true;
        }
    }

    /// <summary>Two bars never lie on each other, not for a moment: of the first so many each keeps its place.</summary>
    internal void LeaveFree(List<ui_HpBar> others, int count)
    {
        isCovered = false;
        for (int i = 0; i < count && !isCovered; i++)
        {
            var other = others[i];
            if (!other.IsSeen) continue;
            Vector2 room = Half + other.Half;
            Vector3 between = Object.LocalPosition - other.Object.LocalPosition;
            isCovered = MathF.Abs(between.X) < room.X && MathF.Abs(between.Y + Risen - other.Risen) < room.Y;
        }
        if (isCovered && alpha > 0) Fade(0);
    }

    /// <summary>How far above its place it is seen now.</summary>
    float Risen => go_HpType[shown].LocalPosition.Y;

    void LeaveFaces(List<ui_HpBar> others)
    {
        if (GunnerHead.Find(sc_Follow, Object.Position, out var way, out var head)) Leave(way, head);
        foreach (var other in others)
            if (other != this && !other.IsOfThing && other.faceHalf != default) Leave((other.face - Object.Position) / Object.Scale, other.faceHalf);
    }

    void Leave(Vector3 way, Vector2 head)
    {
        Vector2 room = Half + head;
        if (MathF.Abs(way.X) < room.X && MathF.Abs(way.Y - lift) < room.Y) lift = way.Y + room.Y;
    }

    /// <summary>Where the face below it is, before any bar gives way.</summary>
    internal void FindFace()
    {
        const float Wide = 0.3f, High = 0.35f;
        if (sc_Follow.Tm_Target is not { } neck) return;
        float height = sc_Follow.Uiheight;
        Vector3 middle = neck.Position + new Vector3(0, height / 2, 0);
        face = sc_Follow.GetAttacPos(middle);
        Vector3 size = (sc_Follow.GetAttacPos(middle + new Vector3(Wide * height, High * height, 0)) - face) / Object.Scale;
        faceHalf = new(size.X, size.Y);
    }

    public override void Shown()
    {
        lift = stays = 0;
        // that was another one's
        faceHalf = default;
        isCrowdedOut = isCovered = false;
        if (tw_Scale) tw_Scale.Play();
    }

    /// <summary>Nothing hangs over the fallen, and little over those who aren't fought at the moment.</summary>
    public override void Step()
    {
        const float Haste = 5;
        // it goes with its owner
        if (sc_Follow.Tm_Target is { Active: false })
        {
            Hide();
            return;
        }
        Rest += Clock.Delta;
        float to = WantedAlpha(), step = Clock.Delta / FadeTime * (IsLast ? 1 : Haste);
        if (alpha != to || hasLevel != HasLevel) Fade(alpha < to ? MathF.Min(alpha + step, to) : MathF.Max(alpha - step, to));
    }

    float WantedAlpha()
    {
        const float Others = 0.6f, Resting = 0.75f, RestsAfter = 1.5f;
        if (isEmpty || isCovered || IsOverName()) return 0;
        if (shown != (int)TYPE.LV) return 1;
        if (BossFace.IsUnder(sc_Follow, Object.Position, null)) return 0;
        if (isCrowdedOut) return 0;
        if (!IsNear) return Others;
        return Rest > RestsAfter ? Resting : 1;
    }

    /// <summary>It would cross out the letters of a boss.</summary>
    bool IsOverName()
    {
        if (Manager.Instance.sc_BossName is not { } name || !name.Object.Active || name.Object.GetBelow<KeepClear>() is not { } letters) return false;
        var (low, high) = letters.Corners(sc_Follow);
        Vector3 at = go_HpType[shown].Position, half = new Vector3(Half, 0) * Object.Scale;
        return at.X + half.X > low.X && at.X - half.X < high.X && at.Y + half.Y > low.Y && at.Y - half.Y < high.Y;
    }

    void Fade(float to)
    {
        alpha = Math.Clamp(to, 0, 1);
        hasLevel = HasLevel;
        float level = hasLevel ? alpha : 0;
        foreach (Label label in Label_Lv) label.Alpha = level;
        for (int i = 0; i < img_Hpbar.Length; i++)
        {
            img_Hpbar[i].Alpha = img_HpbarBg[i].Alpha = alpha;
            img_HpbarBg2[i].Alpha = level;
        }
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
        Rest = 0;
        // a blow that fells somebody may halt the time in which it would fade
        if (isEmpty) Fade(0);
        else if (!isCrowdedOut && !(type == TYPE.LV && BossFace.IsUnder(sc_Follow, Object.Position, null)) && !IsOverName()) Fade(1);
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
