using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class TutorialTests : TheDead
{
    const int Shoot = 2, Strike = 4, FirstHammer = 7;

    readonly Tuto hints;

    public TutorialTests()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        hints = Content.Template("windows/Tuto_View")!.Copy().Get<Tuto>()!;
        Game.sc_Tuto = hints;
        Array.Fill(Data_Manager.Instance.equipinfo, -1);
        SetBag();
    }

    static void SetBag(params int[][] items)
    {
        int[] none = new int[Info.ItemInfoCount];
        none[Info.ITEMINFO_ItemType] = -1;
        for (int slot = 0; slot < Info.ItemCount; slot++) Game.SetInventoryItem(0, slot, slot < items.Length ? items[slot] : none);
    }

    static int[] Item(int type, int grade)
    {
        int[] item = Range.Item(type, 1);
        item[Info.ITEMINFO_Grade] = grade;
        item[Info.ITEMINFO_ItemCount] = 1;
        return item;
    }

    int Shown => Array.FindIndex(hints.go_TutoList, h => h.On);

    /// <summary>Who knows it already plays on at full speed; what has no hint of its own only slows the game.</summary>
    [Theory]
    [InlineData(TUTOLIST.Attack_L, 0, false, Shoot, 0.1f)]
    [InlineData(TUTOLIST.Attack_L, 0, true, -1, 1)]
    [InlineData(TUTOLIST.Hammer, 0, true, Strike, 0.1f)]
    [InlineData(TUTOLIST.Jump, 1, false, -1, 1)]
    [InlineData(TUTOLIST.Attack_R, 0, false, -1, 0.1f)]
    [InlineData(TUTOLIST.GetItemBox_Gun, 3, true, -1, 1)]
    public void A_hint_slows_the_game_unless_it_is_known(TUTOLIST step, int highest, bool hasGun, int hint, float scale)
    {
        Game.SetStageMaxNum(0, highest);
        if (hasGun) SetBag(Item(0, 0));
        Game.ShowTuto(step);
        Assert.Equal((hint, scale), (Shown, Clock.Scale));
    }

    /// <summary>It is the one in the bag, wherever that lies, and a better one that he finds later stays as it is.</summary>
    [Fact]
    public void The_first_hammer_comes_into_his_hand_once()
    {
        FileSaveLoad.Save_TutoInfo(string.Join('/', new int[Info.TutoCount]));
        Game.SetStageMaxNum(0, 1);
        SetBag(Item(0, 2), Item(0, 1), Item((int)EQUIPWEAPON.Hammer, 2));
        Game.ShowTuto(TUTOLIST.GetItemBox_Hammer);
        Assert.Equal((FirstHammer, 0.1f, 2), (Shown, Clock.Scale, Game.GetItemEquipInfo(EQUIPWEAPON.Hammer)));
        int Grade(int slot) => Game.GetInventory(0, slot, Info.ITEMINFO_Grade);
        Assert.Equal([2, 1, 0], new[] { 0, 1, 2 }.Select(Grade));
        Assert.Equal(50, ZItem.GetBoltCount());

        SetBag(Item((int)EQUIPWEAPON.Hammer, 2));
        Game.ShowTuto(TUTOLIST.GetItemBox_Hammer);
        Assert.Equal((2, 50), (Grade(0), ZItem.GetBoltCount()));
    }

    /// <summary>Shows name a lesson by its place in the list.</summary>
    [Theory]
    [InlineData("move", 1)]
    [InlineData("jump", 3)]
    [InlineData("shoot", Shoot)]
    [InlineData("head", 9)]
    [InlineData("hammer", Strike)]
    [InlineData("well_done", 12)]
    public void The_first_stage_teaches_what_it_means_to(string show, int hint)
    {
        Game.SetStageMaxNum(0, 0);
        FileSaveLoad.Save_TutoInfo(string.Join('/', new int[Info.TutoCount]));
        new SceneObject("lesson").Add<ShowPlay>().OnShowPlay(Content.Asset<Info_ShowInfo>($"shows/tutorial/{show}")!);
        arena.Until(() => Shown >= 0);
        Assert.Equal(hint, Shown);
    }

    [Fact]
    public void Heads_are_spoken_of_once()
    {
        const int heads = 9;
        FileSaveLoad.Save_TutoInfo(string.Join('/', new int[Info.TutoCount]));
        Game.ShowTuto(TUTOLIST.WeakPoint);
        Assert.Equal((heads, 0.1f), (Shown, Clock.Scale));
        hints.btn_VideoWeakpoint();
        Game.ShowTuto(TUTOLIST.WeakPoint);
        Assert.Equal((-1, 1f), (Shown, Clock.Scale));
    }

    [Fact]
    public void Buttons_close_their_hint_and_do_what_it_teaches()
    {
        Game.ShowTuto(TUTOLIST.Hammer);
        arena.Gunner.SetHammerStat(Range.Item(2, 0));
        hints.btn_Hammer(hints.go_TutoList[Strike].Find("Control")!);
        Assert.Equal((-1, 1f, 1, false), (Shown, Clock.Scale, Game.GetEventKey(21), arena.Gunner.bHammer));
        arena.Gunner.OnJump("jump01");
        arena.Seconds(0.2f);
        Assert.False(arena.Gunner.bHammer);
        arena.Until(() => arena.Gunner.bHammer);
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    /// <summary>A lesson takes every control but the one that it teaches.</summary>
    [Fact]
    public void Nobody_is_hurt_while_a_lesson_holds_his_hands()
    {
        foreach (var hint in hints.go_TutoList.Where(hint => hint.Find("Anywhere")).Append(hints.go_TutoList[1]))
        {
            int health = arena.Gunner.CurrentHp;
            hint.On = true;
            for (int blow = 0; blow < 5; blow++)
            {
                arena.Seconds(1);
                arena.Gunner.Damage(10, DIR.Left, false);
            }
            Assert.Equal(health, arena.Gunner.CurrentHp);
            hint.On = false;
            arena.Seconds(1);
            arena.Gunner.Damage(10, DIR.Left, false);
            Assert.True(arena.Gunner.CurrentHp < health, hint.Name);
        }
    }

    [Fact]
    public void A_hint_ends_with_its_stage()
    {
        Scenes.AddMaker("Elsewhere", static _ => { });
        hints.Object.Kept = true;
        arena.Frames(1);
        Game.ShowTuto(TUTOLIST.Move);
        arena.Frames(1);
        Assert.Equal(1, Shown);
        Scenes.Load("Elsewhere");
        arena.Manager.bGamePlay = false;
        for (int i = 0; i < 3; i++) Loop.Frame(0.02f);
        Assert.Equal(-1, Shown);
    }

    [Fact]
    public void The_prologue_ends_after_its_last_page()
    {
        Game.ShowPrologue();
        for (int page = 0; page < 3; page++)
        {
            Assert.Equal((page, 0f), (Array.FindLastIndex(hints.go_PrologueList, p => p.On), Clock.Scale));
            Game.NextPrologue();
        }
        Assert.False(hints.go_PrologueBg!.On);
        arena.Seconds(1);
        Assert.Equal(1, Clock.Scale);
    }
}
