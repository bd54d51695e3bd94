using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A boss's name. Its pieces fly out one after the other, whatever the time scale.</summary>
public sealed partial class BossName : Component
{
    public enum BOSSNAME { K, A, B, MB }

    const int Pieces = 5;
    const float Speed = 2, Gap = 0.1f, LastGap = 1, Settled = 1.5f;
    /// <summary>Of the name's way: it stands there by then, also for who doesn't wait for that, and nobody's entrance is longer.</summary>
    const float Introduced = 1.4f, Longest = 5;
    /// <summary>Of the letters on their way out of the arena, up to his health bar, and as he falls.</summary>
    const float FlySeconds = 0.3f, LeaveSeconds = 0.4f;
    /// <summary>So much larger than the word his name is as he enters, and from how large it falls into its place.</summary>
    const float NameSize = 1.5f, NameFall = 1.3f;
    /// <summary>At the bar: from letter to letter, and from the word to the name.</summary>
    const float Letter = 0.16f, Space = 0.1f;
    const float LetterHeight = 0.16f, RowGap = 0.07f;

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

    float gone, way, width;

    /// <summary>From 0, beside him, to 1, at his health bar.</summary>
    internal float Way => way * way * (3 - 2 * way);

    /// <summary>From 0 to 1 as he falls.</summary>
    internal float Gone => gone;

    /// <summary>The letters have left the arena.</summary>
    internal bool IsTag => way >= 1;

    /// <summary>The fight is on, or he has only just fallen: what else has its place there waits.</summary>
    internal bool HoldsRow => Object.Active && way > 0 && gone < 1;

    /// <summary>What the letters take.</summary>
    internal Vector2 Size => Vector2.Lerp(Entrance, new(Line, LetterHeight), Way);

    Vector2 Entrance => new(MathF.Max(width * NameSize, (Pieces - 1) * Letter), LetterHeight * (1 + NameSize) + RowGap);
    float Line => (Pieces - 1) * Letter + Space + width;

    public void Init(SceneObject target, int name, Vector3 offset)
    {
        if (!Tm) Tm = Object;
        tm_Target = target;
        PosOffset = offset;
        gone = way = 0;
        go_Ground.On = false;
        go_Ground.Parent!.On = true;
        ShowMeshUi_Name(name);
        PlacePoints();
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
        ShowText();
        var boss = tm_Target.Get<UnitZombie>();
        if (way == 0 && TextTime[Pieces - 1] < (boss && IsFight(boss) ? Introduced : Longest)) return;
        if (way < 1)
        {
            way = MathF.Min(way + Clock.RealDelta / FlySeconds, 1);
            LineUp();
        }
        Leave(boss && !boss.isLife());
    }

    /// <summary>He can strike, or is shot at.</summary>
    static bool IsFight(UnitZombie boss) => boss.MainState != EnumList.UNITACTION.sleep || Manager.Instance.sc_Player && Manager.Instance.Gunner.bAttack;

    /// <summary>As he falls: the stage's stars, which he leaves, are shown in the same place.</summary>
    void Leave(bool falls)
    {
        float to = falls ? 1 : 0;
        if (gone == to) return;
        float step = Clock.RealDelta / LeaveSeconds;
        gone = Math.Clamp(to, gone - step, gone + step);
        go_Ground.Parent!.On = gone < 1;
    }

    /// <summary>As he enters, the name stands large under the word.</summary>
    void PlacePoints()
    {
        width = 0;
        foreach (var name in go_NameArray)
            if (name.On && name.Get<Model>()?.Data is { } letters) width = letters.High.X - letters.Low.X;
        float high = Entrance.Y / 2;
        for (int i = 0; i < Pieces - 1; i++) tm_MeshUi_Point[i].LocalPosition = new((i - (Pieces - 2) / 2f) * Letter, high - LetterHeight / 2, 0);
        tm_MeshUi_Point[Pieces - 1].LocalPosition = new(0, LetterHeight * NameSize / 2 - high, 0);
    }

    /// <summary>At the bar the name stands behind the word, both in the middle of their ribbon.</summary>
    void LineUp()
    {
        for (int i = 0; i < Pieces; i++)
        {
            float x = i < Pieces - 1 ? (i + 0.5f) * Letter - Line / 2 : (Line - width) / 2;
            tm_MeshUi_BossText[i].LocalPosition = Vector3.Lerp(tm_MeshUi_Point[i].LocalPosition, new(x, 0, 0), Way);
        }
        tm_MeshUi_BossText[Pieces - 1].LocalScale = new(Blend.Lerp(NameSize, 1, Way));
        go_Ground.On = IsTag;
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
        if (way == 0) tm_MeshUi_BossText[Pieces - 1].LocalScale = new(NameSize * Blend.Lerp(NameFall, 1, TextTime[Pieces - 1]));
    }
}
