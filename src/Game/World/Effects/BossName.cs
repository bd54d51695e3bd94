using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A boss's name. Its pieces fly from him to their place over his health bar, one after the other, whatever the time scale: nobody fights there.</summary>
public sealed partial class BossName : Component
{
    public enum BOSSNAME { K, A, B, MB }

    const int Pieces = 5;
    const float Speed = 2, Gap = 0.1f, LastGap = 1, Settled = 1.5f;
    const float LeaveSeconds = 0.4f;
    /// <summary>So large the word and then the name stand below their ribbon, as a title in the middle of the picture, before they slip into it; and how far below.</summary>
    const float TitleWord = 4.2f, TitleName = 5.2f, TitleBelow = 1.35f;
    /// <summary>A piece leaves him at this part of its size, and has all of it after this part of its way.</summary>
    const float Leaving = 0.3f, Landing = 0.5f;
    /// <summary>From letter to letter, and from the word to the name.</summary>
    const float Letter = 0.16f, Space = 0.1f;
    const float LetterHeight = 0.16f;

    /// <summary>The pieces of the label, and where each comes to rest.</summary>
    public List<SceneObject> tm_MeshUi_BossText = [], tm_MeshUi_Point = [];
    /// <summary>One for each boss.</summary>
    public List<SceneObject> go_NameArray = [];
    /// <summary>What they stand on at his health bar, which it bears as well.</summary>
    public SceneObject go_Ground = null!;
    [NotAuthored] public readonly bool[] bTextActive = new bool[Pieces];
    /// <summary>How far each piece is on its way; below 0 it still waits.</summary>
    [NotAuthored] public readonly float[] TextTime = new float[Pieces];
    [NotAuthored] public SceneObject? tm_Target;
    /// <summary>The label's own place.</summary>
    [NotAuthored] public SceneObject? Tm;
    [NotAuthored] public Vector3 PosOffset;

    float gone, width;

    /// <summary>From 0 to 1 as he or the gunner falls, or the bag opens.</summary>
    internal float Gone => gone;

    /// <summary>The fight is on, or he has only just fallen: what else has its place there waits.</summary>
    internal bool HoldsRow => Object.Active && gone < 1;

    /// <summary>What the letters take.</summary>
    internal Vector2 Size => new(Line, LetterHeight);

    float Line => (Pieces - 1) * Letter + Space + width;

    public void Init(SceneObject target, int name, Vector3 offset)
    {
        if (!Tm) Tm = Object;
        tm_Target = target;
        PosOffset = offset;
        gone = 0;
        go_Ground.Parent!.On = true;
        ShowMeshUi_Name(name);
        width = 0;
        foreach (var shown in go_NameArray)
            if (shown.On && shown.Get<Model>()?.Data is { } letters) width = letters.High.X - letters.Low.X;
        for (int i = 0; i < Pieces; i++)
        {
            tm_MeshUi_BossText[i].On = false;
            tm_MeshUi_BossText[i].Position = Tm.Position;
            TextTime[i] = i < Pieces - 1 ? -Gap * i : -LastGap;
            bTextActive[i] = false;
        }
        LineUp();
        SetActive(true);
    }

    public void SetActive(bool state) => Object.On = state;

    public void ShowMeshUi_Name(int name)
    {
        for (int i = 0; i < go_NameArray.Count; i++) go_NameArray[i].On = i == name;
    }

    public void ShowText(int piece) => tm_MeshUi_BossText[piece].On = true;

    public override void Step()
    {
        if (!Tm) return;
        // his body is gone
        if (!tm_Target || !tm_Target.Active)
        {
            SetActive(false);
            return;
        }
        Tm.Position = tm_Target.Position + PosOffset;
        ShowText();
        LineUp();
        Leave(Manager.Instance.GetMode() is EnumList.MENU.YouDie or EnumList.MENU.Bag_GamePlay || tm_Target.Get<UnitZombie>() is { } boss && !boss.isLife());
    }

    /// <summary>As he falls: the stage's stars, which he leaves, are shown in the same place. And as long as the gunner lies there or looks into his bag: the health bar is gone too.</summary>
    void Leave(bool leaves)
    {
        float to = leaves ? 1 : 0;
        if (gone == to) return;
        // the whole display has gone in this moment
        bool isAlone = leaves && Manager.Instance.Display is not { Object.Active: true };
        float step = isAlone ? 1 : Clock.RealDelta / LeaveSeconds;
        gone = Math.Clamp(to, gone - step, gone + step);
        go_Ground.Parent!.On = gone < 1;
    }

    /// <summary>The name stands behind the word, both in the middle of their ribbon.</summary>
    void LineUp()
    {
        for (int i = 0; i < Pieces; i++)
        {
            bool isLetter = i < Pieces - 1;
            float large = isLetter ? TitleWord : TitleName, way = TextTime[i], settled = Math.Clamp((way - 1) / (Settled - 1), 0, 1);
            // it closes below his health bar and opens over it: on its way it would lie on that
            int title = settled < 0.5f ? 1 : 0;
            float inRow = isLetter ? (i + 0.5f) * Letter - Line / 2 : (Line - width) / 2, inWord = isLetter ? (i - (Pieces - 2) / 2f) * Letter : 0;
            float size = (title > 0 ? large : 1) * MathF.Abs(1 - 2 * settled) * Math.Min(1, Leaving + (1 - Leaving) * way / Landing);
            tm_MeshUi_Point[i].LocalPosition = new(Blend.Lerp(inRow, inWord * large, title), -TitleBelow * title, 0);
            tm_MeshUi_BossText[i].LocalScale = new(size);
            if (TextTime[i] >= 1) tm_MeshUi_BossText[i].LocalPosition = tm_MeshUi_Point[i].LocalPosition;
        }
        go_Ground.On = TextTime[Pieces - 1] >= 1;
    }

    public void ShowText()
    {
        for (int i = 0; i < Pieces; i++)
        {
            TextTime[i] += Speed * Clock.RealDelta;
            if (!bTextActive[i])
            {
                if (TextTime[i] < 0) continue;
                bTextActive[i] = true;
                tm_MeshUi_BossText[i].Position = Tm!.Position;
                ShowText(i);
            }
            else if (TextTime[i] < 1) tm_MeshUi_BossText[i].Position = Blend.Lerp(Tm!.Position, tm_MeshUi_Point[i].Position, TextTime[i]);
        }
    }
}
