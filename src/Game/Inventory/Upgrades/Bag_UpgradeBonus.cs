using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What centre hits add to the skills of a magic or rare item: three of them one level, six another one.
/// What an item has too few slots for is faint.</summary>
public sealed class Bag_UpgradeBonus : Component
{
    const float OutOfReach = 0.35f;

    static readonly Color gold = new(1, 0.76f, 0.24f), open = new(0.29f, 0.35f, 0.5f);

    static readonly int[] needed = [ZItem.CentreHits, 2 * ZItem.CentreHits];

    /// <summary>For three and for six.</summary>
    public Label[] Label_Count = null!;
    /// <summary>Above each count a crown for every hit that it takes: golden once it is made, a lock where the slots are too few.</summary>
    public Sprite[] img_Gold = null!;
    public Label Label_BonusTitle = null!;
    public Label[] Label_Skill0_Name = null!, Label_Skill0_Lv = null!;
    public Label Label_Skill1_Name = null!, Label_Skill1_Lv = null!;
    [NotAuthored] public int UpRare;

    public void Active(bool _state) => Object.On = _state;

    public void Init(int _invenType, int _invenNum)
    {
        int[] item = Manager.Instance.GetInventory(_invenType, _invenNum);
        UpRare = ZItem.GetCentreHits(item);
        for (int i = 0; i < Label_Count.Length; i++)
            Label_Count[i].Text = UpRare >= needed[i] ? $"{needed[i]}/{needed[i]}" : $"[FF0000]{UpRare}[FFFFFF]/{needed[i]}";
        for (int i = 0; i < Label_Skill0_Name.Length; i++) Show(item, 0, i + 1, Label_Skill0_Name[i], Label_Skill0_Lv[i]);
        Show(item, 1, 1, Label_Skill1_Name, Label_Skill1_Lv);
        Fade(item[Info.ITEMINFO_UpgradeMax]);
    }

    /// <summary>The words only: through a faint card one would read what lies behind it.</summary>
    void Fade(int slots)
    {
        for (int i = 0; i < needed.Length; i++)
        {
            bool reached = slots >= needed[i];
            Label_Count[i].Alpha = Label_Skill0_Name[i].Alpha = Label_Skill0_Lv[i].Alpha = reached ? 1 : OutOfReach;
        }
        for (int i = 0; i < img_Gold.Length; i++)
        {
            int hit = i < needed[0] ? i : i - needed[0];
            (img_Gold[i].Image, img_Gold[i].Tint) = (hit < slots ? "Crown" : "Lock", hit < UpRare ? gold : open);
        }
        Label_BonusTitle.Alpha = Label_Count[0].Alpha;
        Label_Skill1_Name.Alpha = Label_Skill1_Lv.Alpha = Label_Count[1].Alpha;
    }

    static void Show(int[] item, int skill, int more, Label name, Label level)
    {
        name.Text = level.Text = "";
        if (skill >= item[Info.ITEMINFO_SkillCount]) return;
        var kind = (Skill_Manager.SKILL)item[Info.ITEMINFO_Skill0 + skill];
        string word = LevelWord;
        int now = item[Info.ITEMINFO_Skill0_Lv + skill];
        name.Text = Skill_Manager.GetSkillText__Info(kind, Skill_Manager.GetSkillNum(kind, item[Info.ITEMINFO_ItemNum]));
        level.Text = $"{word} +{now} -> {word} +{now + more}";
    }
}
