using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A bubble over a speaker, with a line of talk or a picture. It stays inside the screen and then points to where the speaker is,
/// and it rises over earlier bubbles and all that is marked `KeepClear`. It is dark with a light edge: so it is read on any ground, and nothing of it is
/// brighter than a fight.</summary>
public sealed partial class SpeechBubble : AttachUi
{
    const float LifeTime = 3;
    const int LongSpeech = 120;   // signs
    /// <summary>How far it hangs below its point, or stands above that.</summary>
    const float Below = 30, Above = 56;
    /// <summary>Longer lines of talk are broken.</summary>
    const float LineWidth = 400;
    const float MarginX = 40, MarginY = 30, ArrowGap = 25, TailRoom = 34, TailLength = 18, TailMouth = 6, LeansFrom = 8;

    /// <summary>The bubble itself: it takes on the size of what it holds.</summary>
    public Sprite Img_SpeechBubbleBg = null!;
    public Label Label_Speech = null!;
    /// <summary>One picture for each kind of talk.</summary>
    public SceneObject[] go_Img = [];
    /// <summary>Left and right, for a speaker beyond the edge.</summary>
    public SceneObject[] go_img_Arrow = [];
    /// <summary>Points down to the speaker.</summary>
    public Sprite? Img_Tail;
    public SceneObject Tm_Pos = null!;
    [NotAuthored] public float ShowTime;
    /// <summary>In the world of the interface camera.</summary>
    [NotAuthored] public float Width, Height;

    /// <summary>Whose line it is, when that is a face on the interface.</summary>
    internal Sprite? Face { get; private set; }

    /// <summary>The tail's picture; none when it is one that doesn't lean.</summary>
    string straight = "";
    KeepClear? own;

    public override void Created()
    {
        base.Created();
        Label_Speech.MakeRoom(LongSpeech);
        if (Img_Tail && Img_Tail.Image == "BubbleTail") straight = Img_Tail.Image;
    }

    public override void Step()
    {
        ShowTime += Clock.Delta;
        if (ShowTime <= LifeTime) return;
        ShowTime = 0;
        Object.On = false;
    }

    public override void LateStep()
    {
        base.LateStep();
        if (!uiCamera || Face) return;
        // while a lesson has to be read, a line waits
        Tm_Pos.On = !Tuto.Teaches;
        Vector3 speaker = Object.Position, start = uiCamera.FromViewport(Vector3.Zero), end = uiCamera.FromViewport(Vector3.One);
        KeepInside(start, end);
        float beyond = speaker.X - Object.Position.X;
        MakeWay(start, end);
        TurnTail(beyond / Object.Scale.X, (speaker.X - Object.Position.X) / Object.Scale.X);
    }

    public void Show(EnumList.DIR dir, EnumList.TALK talk, SceneObject tm, float sizeY)
    {
        Init(dir, talk);
        SetTarget(tm, sizeY);
    }

    public void Show(EnumList.DIR dir, EnumList.TALK talk, Vector3 pos)
    {
        Init(dir, talk);
        SetPos(pos);
    }

    public void Show_Ui(EnumList.DIR dir, EnumList.TALK talk, Vector3 pos)
    {
        Init(dir, talk);
        SetPos_Ui(pos);
    }

    /// <summary>A line of talk to the right of a face on the interface, and while one plays below it: there the face stands in the strip of displays.</summary>
    public void ShowSpeech_Ui(int speechNum, Sprite face)
    {
        Tm_Pos.LocalScale = Vector3.One;
        inPlay = Manager.Instance.isGamePlay();
        Paint(Color.White);
        ShowSpeech(EnumList.DIR.Up, speechNum);
        Tm_Pos.LocalPosition = new(face.Width / 2 + 2 * ArrowGap + Img_SpeechBubbleBg.Width / 2, (face.Height - Img_SpeechBubbleBg.Height) / 2, 0);
        if (inPlay) Tm_Pos.LocalPosition = new((Img_SpeechBubbleBg.Width - face.Width) / 2, -(face.Height + Img_SpeechBubbleBg.Height) / 2 - ArrowGap, 0);
        ShowArrow(0, !inPlay);
        ShowArrow(1, false);
        if (Img_Tail) Img_Tail.Object.On = inPlay;
        PointUp();
        SetPos_Ui(face.Object.Position);
        Face = face;
    }

    public void Show_Speech(Color color, EnumList.DIR dir, int speechNum, SceneObject tm, float speechSize, float sizeY)
    {
        Tm_Pos.LocalScale = new(speechSize);
        inPlay = Manager.Instance.isGamePlay();
        Paint(color);
        ShowSpeech(dir, speechNum);
        SetTarget(tm, sizeY);
    }

    public void ShowSpeech(EnumList.DIR dir, int speechNum)
    {
        ShowPicture(-1);
        Label_Speech.Text = Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, speechNum, -1);
        Label_Speech.Object.On = true;
        EvenLines();
        Open(dir, Label_Speech.Width, Label_Speech.Height);
    }

    public void Init(EnumList.DIR dir, EnumList.TALK talk)
    {
        Label_Speech.Object.On = false;
        inPlay = false;
        Paint(Color.White);
        ShowPicture((int)talk);
        var picture = (int)talk < go_Img.Length ? go_Img[(int)talk].Get<Sprite>() : null;
        Open(dir, picture ? picture.Width : 0, picture ? picture.Height : 0);
    }

    /// <summary>Seconds from now, three at most.</summary>
    public void SetLifeTime(float time) => ShowTime = MathF.Max(LifeTime - time, 0);

    /// <summary>Breaks a long line into parts of about equal length, without a lonely last word.</summary>
    void EvenLines()
    {
        Label_Speech.MaxWidth = 0;
        float whole = Label_Speech.Width, line = Label_Speech.Height;
        if (whole <= LineWidth) return;
        float part = whole / MathF.Ceiling(whole / LineWidth);
        Label_Speech.MaxWidth = LineWidth;
        float height = MathF.Max(Label_Speech.Height, line);
        for (float width = part; width < LineWidth; width += line)
        {
            Label_Speech.MaxWidth = width;
            if (Label_Speech.Height <= height) return;
        }
        Label_Speech.MaxWidth = LineWidth;
    }

    /// <summary>The bubble stays dark: a colour is seen on its edge and, paler, in the letters.</summary>
    void Paint(Color color)
    {
        const float Pale = 0.45f;
        Img_SpeechBubbleBg.Tint = color;
        if (Img_Tail) Img_Tail.Tint = color;
        Label_Speech.Tint = new(Blend.Lerp(color.R, 1, Pale), Blend.Lerp(color.G, 1, Pale), Blend.Lerp(color.B, 1, Pale));
    }

    void ShowPicture(int talk)
    {
        for (int i = 0; i < go_Img.Length; i++) go_Img[i].On = i == talk;
    }

    void Open(EnumList.DIR dir, float width, float height)
    {
        Img_SpeechBubbleBg.Width = width += MarginX;
        Img_SpeechBubbleBg.Height = height += MarginY;
        for (int i = 0; i < go_img_Arrow.Length; i++) go_img_Arrow[i].LocalPosition = new((width / 2 + ArrowGap) * (i == 0 ? -1 : 1), 0, 0);
        Tm_Pos.LocalPosition = new(0, height / 2 + (dir == EnumList.DIR.Up ? -Below : Above), 0);
        (Width, Height) = (width * Object.Scale.X, height * Object.Scale.Y);
        rise = ownRise = 0;
        if (Img_Tail) Img_Tail.Object.LocalScale = Vector3.One;
        Face = null;
        ShowTime = 0;
        Object.On = true;
    }

    void KeepInside(Vector3 start, Vector3 end)
    {
        Vector3 place = Object.Position, inside = place;
        bool right = place.X + Width > end.X, left = place.X - Width < start.X;
        if (right) inside.X = end.X - Width;
        if (left) inside.X = start.X + Width;
        if (place.Y + Height > end.Y) inside.Y = end.Y - Height;
        // one unit more, for it is put on a whole one below
        if (place.Y - Height < start.Y) inside.Y = start.Y + Height + Object.Scale.Y;
        // to who is still under it the tail points
        bool under = Img_Tail && MathF.Abs(place.X - inside.X) <= Width / 2;
        ShowArrow(0, left && !under);
        ShowArrow(1, right && !under);
        if (inside == place) return;
        Object.Position = inside;
        Snap(Object);
    }

    void MakeWay(Vector3 start, Vector3 end)
    {
        // who stands on the interface is put there once
        if (Type == EnumList.FOLLOWTYPE.UiPos) return;
        if (!own) (own = Tm_Pos.Add<KeepClear>()).Bubble = this;
        float left = ArrowRoom(0), right = ArrowRoom(1);
        own.Size = new(Img_SpeechBubbleBg.Width + left + right, Img_SpeechBubbleBg.Height + TailLength);
        own.Middle = new((right - left) / 2, -TailLength / 2);
        RiseOverHeads(own);
        Object.Position += new Vector3(0, Way(1, start, end) ?? Way(-1, start, end) ?? 0, 0);
        Snap(Object);
    }

    /// <summary>How far up or down it covers nothing else; none when that isn't in the picture.</summary>
    float? Way(int side, Vector3 start, Vector3 end)
    {
        const float Gap = 6;
        var (low, high) = own!.Corners(this);
        float way = 0, gap = Gap * Object.Scale.Y, before;
        do
        {
            before = way;
            bool later = false;
            foreach (var other in KeepClear.All)
            {
                // of two bubbles that of who is out of the picture makes way, or else the later one
                later |= other == own;
                if (other == own || !other.Enabled || other.Bubble is { } bubble && (bubble.IsBeyond == IsBeyond ? later : !IsBeyond)) continue;
                var (from, to) = other.Corners(this);
                if (to.X < start.X || from.X > end.X || to.X <= low.X || from.X >= high.X || to.Y + gap <= low.Y + way || from.Y - gap >= high.Y + way) continue;
                way = side > 0 ? to.Y + gap - low.Y : from.Y - gap - high.Y;
            }
        }
        while (way != before);
        return low.Y + way >= start.Y && high.Y + way <= end.Y ? way : null;
    }

    bool IsBeyond => ArrowRoom(0) + ArrowRoom(1) > 0;

    float ArrowRoom(int n) => n < go_img_Arrow.Length && go_img_Arrow[n].On ? ArrowGap * 1.5f : 0;

    /// <summary>The tail stays as near to the speaker as it can and leans towards him, until he is beyond the edge.</summary>
    void TurnTail(float beyond, float aside)
    {
        if (!Img_Tail) return;
        float reach = MathF.Max(Img_SpeechBubbleBg.Width / 2 - TailRoom, 0);
        Img_Tail.Object.On = MathF.Abs(beyond) <= reach + TailRoom;
        float x = Math.Clamp(aside, -reach, reach), lean = aside - x;
        float longer = Longer;
        (Img_Tail.Object.LocalPosition, Img_Tail.Object.LocalScale) = (new(x, TailMouth * (longer - 1), 0), new(1, longer, 1));
        Img_Tail.Object.LocalRotation = Turn.Degrees(0, 0, 0);
        // turned, its mouth would no longer meet the bubble's edge
        if (straight.Length > 0) Img_Tail.Image = lean < -LeansFrom ? "BubbleTailLeft" : lean > LeansFrom ? "BubbleTailRight" : straight;
    }

    void ShowArrow(int n, bool on)
    {
        if (n < go_img_Arrow.Length) go_img_Arrow[n].On = on;
    }
}
