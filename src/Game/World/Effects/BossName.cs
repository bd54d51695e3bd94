using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A boss's name. Its pieces fly out one after the other, whatever the time scale.</summary>
public sealed partial class BossName : Component
{
    public enum BOSSNAME { K, A, B, MB }

    const int Pieces = 5;
    const float Speed = 2, Gap = 0.1f, LastGap = 1, Settled = 1.5f;
    /// <summary>Once he has been introduced, the letters go up to his health bar before his first blow can land: the fight needs the picture.
    /// There their size goes by the picture's.</summary>
    const float Tagged = 2.6f, Tag = 0.2f;
    /// <summary>From letter to letter, and from the word to the name, once they stand in a line.</summary>
    const float Letter = 0.16f, Space = 0.12f;

    /// <summary>The pieces of the label, and where each comes to rest.</summary>
    public List<SceneObject> tm_MeshUi_BossText = [], tm_MeshUi_Point = [];
    /// <summary>One for each boss.</summary>
    public List<SceneObject> go_NameArray = [];
    [NotAuthored] public readonly bool[] bTextActive = new bool[Pieces];
    /// <summary>How far each piece is on its way; below 0 it still waits.</summary>
    [NotAuthored] public readonly float[] TextTime = new float[Pieces];
    [NotAuthored] public SceneObject? tm_Target;
    /// <summary>The label's own place.</summary>
    [NotAuthored] public SceneObject? Tm;
    [NotAuthored] public Vector3 PosOffset;

    /// <summary>From 0, the end of his entrance, to 1, when they stand at the bar.</summary>
    float Change => Math.Clamp(TextTime[Pieces - 1] - Tagged, 0, 1);

    /// <summary>The letters are no longer beside him. They don't pass over the picture on their way: they shrink away there and come up at the bar.</summary>
    internal bool IsTag => Change >= 0.5f;

    internal float Size
    {
        get
        {
            const float Least = 0.01f, Swell = 0.35f;
            float way = Change * 2;
            return IsTag ? Tag * MathF.Max(MathF.Sin((way - 1) * MathF.PI / 2) + Swell * MathF.Sin((way - 1) * MathF.PI), Least) : MathF.Max(1 - way * way, Least);
        }
    }

    public void Init(SceneObject target, int name, Vector3 offset)
    {
        if (!Tm) Tm = Object;
        tm_Target = target;
        PosOffset = offset;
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
        if (IsTag && !wasTag) LineUp();
    }

    /// <summary>Beside him the name stands under the word, at the bar behind it, and both end before the bar.</summary>
    void LineUp()
    {
        float width = 0;
        foreach (var name in go_NameArray)
            if (name.On && name.Get<Model>()?.Data is { } letters) width = letters.High.X - letters.Low.X;
        float left = -((Pieces - 1) * Letter + Space + width), high = (tm_MeshUi_Point[0].LocalPosition.Y + tm_MeshUi_Point[Pieces - 1].LocalPosition.Y) / 2;
        for (int i = 0; i < Pieces - 1; i++) tm_MeshUi_BossText[i].LocalPosition = new(left + (i + 0.5f) * Letter, high, 0);
        tm_MeshUi_BossText[Pieces - 1].LocalPosition = new(-width / 2, high, 0);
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
