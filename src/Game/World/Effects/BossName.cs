using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A boss's name. Its pieces fly out one after the other, whatever the time scale.</summary>
public sealed partial class BossName : Component
{
    public enum BOSSNAME { K, A, B, MB }

    const int Pieces = 5;
    const float Speed = 2, Gap = 0.1f, LastGap = 1, Settled = 1.5f, LeaveSeconds = 0.4f;
    /// <summary>Once he has been introduced, the letters go up to his health bar before his first blow can land: the fight needs the picture.
    /// There their size goes by the picture's.</summary>
    const float Tagged = 2.6f, Tag = 0.383f;
    /// <summary>From letter to letter, and from the word to the name, once they stand in a line.</summary>
    const float Letter = 0.16f, Space = 0.12f;
    /// <summary>Of the ground before his health bar, in whose middle they stand.</summary>
    const float Room = 1.94f;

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

    float gone;

    /// <summary>From 0, the end of his entrance, to 1, when they stand at the bar.</summary>
    float Change => Math.Clamp(TextTime[Pieces - 1] - Tagged, 0, 1);

    /// <summary>The letters are no longer beside him. They don't pass over the picture on their way: they shrink away there and come up at the bar.</summary>
    internal bool IsTag => Change >= 0.5f;

    /// <summary>The fight is on, or he has only just fallen: what else has its place there waits.</summary>
    internal bool HoldsRow => Object.Active && IsTag && gone < 1;

    internal float Size
    {
        get
        {
            const float Least = 0.01f, Swell = 0.35f;
            float way = Change * 2;
            if (!IsTag) return MathF.Max(1 - way * way, Least);
            way = MathF.Min(way - 1, 1 - gone);
            return Tag * MathF.Max(MathF.Sin(way * MathF.PI / 2) + Swell * MathF.Sin(way * MathF.PI), Least);
        }
    }

    public void Init(SceneObject target, int name, Vector3 offset)
    {
        if (!Tm) Tm = Object;
        tm_Target = target;
        PosOffset = offset;
        gone = 0;
        go_Ground.On = false;
        go_Ground.Parent!.On = true;
        ShowMeshUi_Name(name);
        for (int i = 0; i < Pieces; i++)
        {
            tm_MeshUi_BossText[i].On = false;
            tm_MeshUi_BossText[i].Position = Tm.Position;
            TextTime[i] = i < Pieces - 1 ? -Gap * i : -LastGap;
            bTextActive[i] = false;
        }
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
        bool wasTag = IsTag;
        ShowText();
        if (!IsTag) return;
        if (!wasTag) LineUp();
        Leave();
    }

    /// <summary>As he falls: the stage's stars, which he leaves, are shown in the same place.</summary>
    void Leave()
    {
        float to = tm_Target!.Get<UnitZombie>() is { } boss && !boss.isLife() ? 1 : 0;
        if (gone == to) return;
        float step = Clock.RealDelta / LeaveSeconds;
        gone = Math.Clamp(to, gone - step, gone + step);
        go_Ground.Parent!.On = gone < 1;
    }

    /// <summary>Beside him the name stands under the word, at the bar behind it, and both stand in the middle of their ground.</summary>
    void LineUp()
    {
        float width = 0;
        foreach (var name in go_NameArray)
            if (name.On && name.Get<Model>()?.Data is { } letters) width = letters.High.X - letters.Low.X;
        float whole = (Pieces - 1) * Letter + Space + width, left = -(Room + whole) / 2, high = (tm_MeshUi_Point[0].LocalPosition.Y + tm_MeshUi_Point[Pieces - 1].LocalPosition.Y) / 2;
        for (int i = 0; i < Pieces - 1; i++) tm_MeshUi_BossText[i].LocalPosition = new(left + (i + 0.5f) * Letter, high, 0);
        tm_MeshUi_BossText[Pieces - 1].LocalPosition = new(left + whole - width / 2, high, 0);
        go_Ground.On = true;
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
                ShowText(i);
            }
            else if (TextTime[i] <= Settled) tm_MeshUi_BossText[i].Position = Blend.Lerp(Tm!.Position, tm_MeshUi_Point[i].Position, TextTime[i]);
        }
    }
}
