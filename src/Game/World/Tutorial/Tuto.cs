using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The hints of the first stages, each with the button that it teaches, and the
/// prologue. Time crawls until the player has done what the hint asks.</summary>
public sealed partial class Tuto : Component
{
    const float Crawl = 0.1f, PopUpDelay = 0.1f, BlowTime = 0.9f;
    const int FirstBolts = 50;

    /// <summary>The story event key that the hammer's hint sets.</summary>
    internal const int HammerKey = 21;

    /// <summary>Which hint belongs to what is taught.</summary>
    const int FirstGun = 0, Walk = 1, Shoot = 2, Leap = 3, Strike = 4, Companion = 5, FirstHammer = 7, Ladder = 8, WeakPoint = 9, WellDone = 12, WallJump = 14;

    public SceneObject[] go_TutoList = [], go_PrologueList = [];
    public SceneObject? go_PrologueBg;
    /// <summary>The page shown last, -1 before the first.</summary>
    [NotAuthored] public int ShowPrologueNum = -1;

    string scene = "";
    Sequence? blow;

    /// <summary>One of the hints holds the game up.</summary>
    internal static bool Teaches => Clock.Scale <= Crawl && Manager.Living?.sc_Tuto is { } tuto && tuto && Array.Exists(tuto.go_TutoList, hint => hint.On);

    public override void Created()
    {
        foreach (var hint in go_TutoList) hint.Prepare();
    }

    /// <summary>What a stage asked for ends with it.</summary>
    public override void Step()
    {
        if (scene == Scenes.Current) return;
        scene = Scenes.Current;
        ShowTuto_Hide();
        HidePrologue();
        Stop(blow);
    }

    public void ShowTuto(TUTOLIST tuto)
    {
        Clock.Scale = Crawl;
        ShowTuto_Hide();
        var manager = Manager.Instance;
        int highest = manager.GetMaxStageNum(0);
        switch (tuto)
        {
            case TUTOLIST.Attack_L when ZItem.GetGunCount() <= 0:
                Teach(Shoot, BTNLIST.btn_GunAttack0_AutoDir);
                break;
            case TUTOLIST.Hammer when ZItem.GetHammerCount() <= 0:
                BringHammer();
                go_TutoList[Strike].On = true;
                break;
            case TUTOLIST.Jump when highest == 0:
                Teach(Leap, BTNLIST.btn_Jump);
                break;
            case TUTOLIST.Move when highest == 0:
                go_TutoList[Walk].On = true;
                break;
            case TUTOLIST.Climb_Jump_R:
                go_TutoList[WallJump].On = true;
                break;
            case TUTOLIST.GetD when manager.bBtnD_Active:
                manager.Display?.CtlBtn_Active(BTNLIST.btn_D, true);
                Clock.Scale = 0;
                FileSaveLoad.SetTuto(TUTOLIST.GetD, true);
                manager.SetActiveDelayed(go_TutoList[Companion], true, PopUpDelay);
                break;
            case TUTOLIST.CreateTree when manager.Display is { } display && display.GetCtlBtn_Active(BTNLIST.btn_D_CreateTree):
                FileSaveLoad.SetTuto(TUTOLIST.CreateTree, true);
                manager.SetActiveDelayed(go_TutoList[Ladder], true, PopUpDelay);
                break;
            case TUTOLIST.WeakPoint when !FileSaveLoad.GetTuto(tuto):
                FileSaveLoad.SetTuto(tuto, true);
                go_TutoList[WeakPoint].On = true;
                break;
            case TUTOLIST.Attack_L or TUTOLIST.Hammer or TUTOLIST.Jump or TUTOLIST.Move or TUTOLIST.CreateTree or TUTOLIST.WeakPoint
                or TUTOLIST.GetItemBox_Hammer or TUTOLIST.GetItemBox_Gun or TUTOLIST.Climb or TUTOLIST.Tuto_MoveEffect or TUTOLIST.GetD:
                // whoever knows it already plays on, as does who has just called his companion
                Clock.Scale = 1;
                if (tuto == TUTOLIST.Hammer) BringHammer();
                else if (tuto == TUTOLIST.GetItemBox_Hammer && highest == 1) GiveFirst(tuto, EQUIPWEAPON.Hammer, FirstHammer);
                else if (tuto == TUTOLIST.GetItemBox_Gun && highest == 1) GiveFirst(tuto, EQUIPWEAPON.Gun_0, FirstGun);
                else if (tuto == TUTOLIST.Climb) TeachClimbing(manager);
                else if (tuto == TUTOLIST.Tuto_MoveEffect) go_TutoList[WellDone].On = true;
                break;
        }
    }

    void Teach(int hint, BTNLIST button)
    {
        Manager.Instance.Display?.CtlBtn_Active(button, true);
        go_TutoList[hint].On = true;
    }

    /// <summary>The hammer's button has waited for its lesson. Who wears none is lent one, even if his own lies in the bag.</summary>
    static void BringHammer()
    {
        Manager.Instance.Display?.CtlBtn_Active(BTNLIST.btn_Hammer, true);
        Manager.Instance.Reequip();
    }

    static void TeachClimbing(Manager manager)
    {
        if (manager.Display is not { } display) return;
        if (manager.Ctl_Num == Info.CTL_NEW && display.sc_Joystick_New) display.sc_Joystick_New.ShowTuto_Climb();
        else if (manager.Ctl_Num == Info.CTL_OLD && display.sc_Joystick) display.sc_Joystick.ShowTuto_Climb();
    }

    /// <summary>Puts the first gun or hammer that lies in the bag into his hand, once.</summary>
    void GiveFirst(TUTOLIST step, EQUIPWEAPON part, int hint)
    {
        if (FileSaveLoad.GetTuto(step)) return;
        var manager = Manager.Instance;
        var data = Data_Manager.Instance;
        int slot = FirstInBag(part);
        if (slot < 0) return;
        int[] item = manager.GetInventory(0, slot);
        item[Info.ITEMINFO_AttackType] = item[Info.ITEMINFO_Grade] = 0;
        manager.SetInventoryItem(0, slot, item);
        data.GetItemEquipInfo()[(int)part] = slot;
        Skill_Manager.Instance.EquipSkill_Update();
        manager.ui_IngameBtnUpdate();
        manager.PlayerWeaponInfo_Init();
        manager.WeaponEquip_Init();
        Clock.Scale = Crawl;
        go_TutoList[hint].On = true;
        if (part == EQUIPWEAPON.Hammer) GiveFirstBolts();
        data.Save_EquipInfo();
        data.Save_Inventory(0, true);
        FileSaveLoad.SetTuto(step, true);
    }

    /// <summary>Once, with his first hammer: that lies in a crate, or he has bought it before.</summary>
    internal static void GiveFirstBolts()
    {
        if (FileSaveLoad.GetTuto(TUTOLIST.Equip_Hammer)) return;
        FileSaveLoad.SetTuto(TUTOLIST.Equip_Hammer, true);
        if (ZItem.GetBoltCount() > 0) return;
        Manager.Instance.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Bolt, 0, FirstBolts);
        Data_Manager.Instance.Save_Inventory((int)BAGMENU.Etc, true);
    }

    /// <summary>-1 for none.</summary>
    internal static int FirstInBag(EQUIPWEAPON part)
    {
        int slots = ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetSkill_Lv(Skill_Manager.SKILL.Bag));
        for (int slot = 0; slot < slots; slot++)
        {
            int type = Manager.Instance.GetInventory(0, slot, Info.ITEMINFO_ItemType);
            if (part == EQUIPWEAPON.Hammer ? type == (int)part : type is 0 or 1) return slot;
        }
        return -1;
    }

    public void ShowTuto_Hide()
    {
        foreach (var hint in go_TutoList) hint.On = false;
    }

    public void ShowPrologue()
    {
        Clock.Scale = 0;
        ShowPrologueNum = -1;
        if (go_PrologueBg) go_PrologueBg.On = true;
        foreach (var page in go_PrologueList) page.On = false;
        btn_NextPrologue();
    }

    public void btn_NextPrologue()
    {
        ShowPrologueNum++;
        if (ShowPrologueNum < go_PrologueList.Length)
        {
            go_PrologueList[ShowPrologueNum].On = true;
            return;
        }
        HidePrologue();
        Manager.Instance.OnTimeScale(0.2f);
    }

    void HidePrologue()
    {
        foreach (var page in go_PrologueList) page.On = false;
        if (go_PrologueBg) go_PrologueBg.On = false;
    }

    // ---- the buttons of the hints do what they teach

    static Manager GoOn()
    {
        Clock.Scale = 1;
        return Manager.Instance;
    }

    /// <summary>Hides the hint that the button belongs to.</summary>
    Manager GoOn(SceneObject button)
    {
        HintOf(button).On = false;
        return GoOn();
    }

    SceneObject HintOf(SceneObject button)
    {
        for (var o = button; o; o = o.Parent)
            if (Array.IndexOf(go_TutoList, o) >= 0) return o;
        return button;
    }

    public void btn_CloseTuto_0()
    {
        GoOn().btn_GunAttack(DIR.None, 0);
        ShowTuto_Hide();
    }

    public void btn_CloseTuto_1()
    {
        GoOn().btn_Hammer();
        ShowTuto_Hide();
    }

    public void btn_CloseTuto_2()
    {
        GoOn();
        ShowTuto_Hide();
    }

    public void btn_Move(SceneObject go) => GoOn(go).btn_Move(DIR.Right);

    public void btn_Attack(SceneObject go) => GoOn(go).btn_GunAttack(DIR.None, 0);

    public void btn_Jump(SceneObject go) => GoOn(go).btn_Jump();

    public void btn_Hammer(SceneObject go)
    {
        var manager = GoOn(go);
        manager.SetEventKey(HammerKey, 1);
        manager.Ui_Active(0, false);
        blow = Run(IE_Hammer(0.1f));
    }

    /// <summary>Swings as soon as the gunner stands or runs. The display comes back after the blow.</summary>
    public IEnumerator<Wait> IE_Hammer(float _delay)
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
            _delay = 0.1f;
            var manager = Manager.Instance;
            if (!manager.sc_Player || manager.sc_Player.MainState is not (UNITACTION.idle or UNITACTION.run)) continue;
            manager.btn_Hammer();
            yield return Manager.WaitForSecondsIgnoreTimeScale(BlowTime);
            // a pause puts them back as it found them
            while (Clock.Held) yield return Wait.Frame;
            if (manager.Mode == MENU.GamePlay) manager.Ui_Active(0, true);
            yield break;
        }
    }

    public void btn_Bag(SceneObject go) => GoOn(go).btn_Open_Bag();

    public void btn_D(SceneObject go) => GoOn(go).btn_D();

    public void btn_Tuto_Climb_Jump_R(SceneObject go)
    {
        var manager = GoOn(go);
        if (manager.Ctl_Num != Info.CTL_NEW) manager.ClimbJump_LR(DIR.Right);
        else manager.btn_Jump();
        FileSaveLoad.SetTuto(TUTOLIST.Climb_Jump_R, true);
    }

    public void btn_D_CreateTree(SceneObject go)
    {
        GoOn().btn_D_CreateTree(HintOf(go));
        Manager.Instance.Display?.CtlBtn_Active(BTNLIST.btn_D_CreateTree, false);
    }

    public void btn_VideoWeakpoint()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Middle);
        go_TutoList[WeakPoint].On = false;
        GoOn();
    }
}
