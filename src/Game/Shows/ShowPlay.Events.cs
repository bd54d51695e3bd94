using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What shows do to the rest of the game. Whole numbers stand for tenths, of shakes for hundredths.</summary>
public sealed partial class ShowPlay
{
    const int MostZombies = 100;
    const float CubeDistance = 5;
    /// <summary>Who speaks: the companion, from her picture on the display.</summary>
    internal const int ByDee = 2;

    public void OnEventKey(SHOWEVENTKEY _key, int _num)
    {
        var step = ShowData!.EventKey[_num];
        var manager = Manager.Instance;
        var target = GetGo(step.TargetType);
        float tenths = step.Value1 * 0.1f, tenths2 = step.Value2 * 0.1f;
        bool on = step.Value1 != 0;
        switch (_key)
        {
            // the screen
            // a door that lies open falls again whenever its part of the stage wakes, far from him
            case SHOWEVENTKEY.CamaraShake when Get<LifeObj>() is null || IsNear:
                manager.OnCameraShake(step.Value1 * 0.01f, step.Duration, true);
                break;
            case SHOWEVENTKEY.CameraShake_Menu when manager.sc_Menu && manager.sc_Menu.MenuCutscene_Camera.Get<ui_Shake>() is { } shake:
                shake.OnShake(step.Duration, step.Value1 * 0.01f);
                break;
            case SHOWEVENTKEY.InGame_CameOffSet when manager.sc_Camera:
                manager.sc_Camera.OnCameraOffSet(step.v3_Value.X, step.v3_Value.Y, step.Duration);
                break;
            case SHOWEVENTKEY.Logo:
                manager.ShowLogo(step.Value1);
                break;
            case SHOWEVENTKEY.Tuto:
                manager.ShowTuto((TUTOLIST)step.Value1);
                if (manager.sc_Ui_InGameInfo) manager.sc_Ui_InGameInfo.Hide_Fade_OutandIn();
                break;
            case SHOWEVENTKEY.BossName when target:
                manager.ShowBossName(target, step.Value1, step.v3_Value);
                break;
            case SHOWEVENTKEY.ui_StageEndShow when target:
                manager.ui_ShowStageEndBtn(target, tenths);
                break;
            case SHOWEVENTKEY.Speech:
                Speak(step);
                break;

            // the game
            case SHOWEVENTKEY.CtlActive:
                manager.SetCtlActive(on);
                break;
            case SHOWEVENTKEY.StageEnd:
                manager.StageComplete(0);
                break;
            case SHOWEVENTKEY.GamePlay_Ui_Active:
                manager.Ui_Active(step.Value1, step.Value2 != 0);
                break;
            case SHOWEVENTKEY.GamePlay_State:
                manager.SetGamePlayActive(on);
                break;
            case SHOWEVENTKEY.GameMode:
                manager.ModeChange((MENU)step.Value1);
                break;
            case SHOWEVENTKEY.TimeScale:
                manager.OnTimeScale(tenths, tenths2, step.Duration);
                break;
            case SHOWEVENTKEY.SetEventKey:
                manager.SetEventKey(step.Value1, step.Value2);
                break;
            case SHOWEVENTKEY.Npc_On or SHOWEVENTKEY.Npc_Off:
                manager.SetNpcActive(_key == SHOWEVENTKEY.Npc_On);
                break;
            case SHOWEVENTKEY.MiniGame_Timing:
                manager.SetMiniGameActive(MINIGAME_TYPE.Timing, on);
                if (manager.sc_MiniGame_Timing) manager.sc_MiniGame_Timing.SetMiniGame_TimingNum(step.Value2);
                break;
            case SHOWEVENTKEY.MiniGame_Timing_Reward when manager.sc_MiniGame_Timing:
                manager.sc_MiniGame_Timing.GetReward((MiniGame_Timing.REWARD)step.Value1, step.Value2, step.Value3);
                break;

            // gifts
            case SHOWEVENTKEY.GetItem:
                manager.AddNewItem(step.Value1, step.Value2, step.Value3, 0);
                break;
            case SHOWEVENTKEY.Heal:
                manager.Heal(step.Value1, step.Value2);
                break;
            case SHOWEVENTKEY.ShowItemCube when target:
                ShowItemCube(step, target);
                break;
            case SHOWEVENTKEY.ShowItemCubeDown when target:
                manager.ShowItemCubeDown(step.Value1, step.Value2, step.Value3, target.Position + step.v3_Value, 0);
                break;
            case SHOWEVENTKEY.SpawnMoney when target:
                SpawnMoney(step, target);
                break;

            // zombies and walls
            case SHOWEVENTKEY.ZombieSpawn:
                SpawnZombie(step, Info.GetZombieName(step.Value1));
                break;
            case SHOWEVENTKEY.GreenSpawn:
                SpawnZombie(step, Info.GetGreenName(step.Value1));
                break;
            case SHOWEVENTKEY.ZombieSpawnObj_On when target:
                manager.OnZombieSpawnObj(target.Position, tenths);
                break;
            case SHOWEVENTKEY.Boom:
                var power = new Kb_BicInt(step.Value2);
                if (step.Value3 > 0) power.SetMul(step.Value3);
                manager.OnBoom(Tm!.Position + step.v3_Value, tenths, power);
                break;
            case SHOWEVENTKEY.BlockCombine:
                CombineBlocks(step);
                break;

            // objects
            case SHOWEVENTKEY.ShowOff:
                bEnable = false;
                break;
            case SHOWEVENTKEY.SceneObj_Active when target:
                target.On = on;
                break;
            case SHOWEVENTKEY.SceneObj_ActiveDeley when target:
                manager.SetActiveDelayed(target, on, tenths2);
                break;
            case SHOWEVENTKEY.Lerp_Ma when target && target.Get<UnitManequin>() is { } figure:
                figure.OnMoveLerp(step.v3_Value, step.Duration);
                break;
            case SHOWEVENTKEY.Local_Lerp when target:
                OnLerp_Local(target, 0, 1 / step.Duration, Vector3.Zero, step.v3_Value);
                break;
            default:
                OnOwnPart(_key, step);
                break;
        }
    }

    /// <summary>What concerns another component of the same object.</summary>
    void OnOwnPart(SHOWEVENTKEY key, ShowData_EventKey step)
    {
        switch (key)
        {
            case SHOWEVENTKEY.ZombieGroup_ShowPlay when Get<ZombieGroup>() is { } group:
                group.PutShow();
                break;
            case SHOWEVENTKEY.ZombieGroup_PutShow when Get<ZombieGroup>() is { } group:
                group.PutShow(step.Show);
                break;
            case SHOWEVENTKEY.ObjectGroup_Active when Get<ObjectGroup>() is { } objects:
                objects.Active(step.Value1 == 1);
                break;
            case SHOWEVENTKEY.Hint when Get<Hint>() is { } hint:
                if (step.Value1 == 1) hint.Show();
                else hint.Hide();
                break;
            case SHOWEVENTKEY.LifeObj_Resurrection when Get<LifeObj>() is { } thing:
                thing.OnResurrection();
                break;
            case SHOWEVENTKEY.LifeObj_Boom when Get<LifeObj>() is { } thing:
                thing.OnBoom(step.Value1 * 0.1f, step.Value2 * 0.1f);
                break;
            case SHOWEVENTKEY.Trigger_Damage_Time_ChackActive when Get<Trigger_Damage_Time>() is { } trap:
                trap.SetCheck_Active(step.Value1 != 0);
                break;
        }
    }

    void Speak(ShowData_EventKey step)
    {
        if (step.Value3 == ByDee)
        {
            Manager.Instance.Display?.DeeSays(step.Value1);
            return;
        }
        var speaker = tm_Target ? tm_Target : Tm;
        if (speaker && step.Value3 == 1) speaker = Info.GetFindTm("Rig Neck", speaker);
        if (speaker) LeaveWordTo(speaker.GetAbove<UnitZombie>());
        var icons = Manager.Instance.sc_IconList;
        if (speaker && icons) icons.ShowSpeech(step.Value1, -1, speaker, step.Value2 * 0.1f, step.Duration);
    }

    /// <summary>What the gunner was saying ends with a boss's line.</summary>
    static void LeaveWordTo(UnitZombie? speaker)
    {
        if (speaker && speaker.bBoss && Manager.Instance.sc_Player) Manager.Instance.Gunner.EndRemark();
    }

    /// <summary>It sleeps until its show wakes it.</summary>
    void SpawnZombie(ShowData_EventKey step, string name)
    {
        if (Manager.Instance.GetZombieCount() >= MostZombies) return;
        float spread = step.Value2 * 0.1f;
        var place = Object.Position + step.v3_Value + new Vector3(Rng.Float(-spread, spread), 0, 0);
        if (PoolManager.Instance.Show_ObjectPool_Go(name, place) is not { } spawned || spawned.Get<UnitZombie>() is not { } zombie) return;
        zombie.MainState = UNITACTION.sleep;
        if (step.Show != null) zombie.OnShowPlay(step.Show, 0);
        else Log.Error($"ShowData.EventKey[{name}] NULL");
    }

    void CombineBlocks(ShowData_EventKey step)
    {
        var manager = Manager.Instance;
        Vector3 place = Tm!.Position;
        int floor = Info.GetFloorNum(place.Y) + step.Value2;
        float reach = step.Value3 * 0.1f;
        int left = manager.GetBlockNum(floor, place.X - reach), right = manager.GetBlockNum(floor, place.X + reach);
        if (step.Value1 != 0)
        {
            if (left == right) manager.OnBlockDivide(floor, place.X);
        }
        else if (left != right) manager.OnBlockCombine(floor, left, right);
    }

    /// <summary>-2 and -3 are cubes that only one of the two drop cards brings.</summary>
    void ShowItemCube(ShowData_EventKey step, SceneObject target)
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player || Info.FastDistance(Tm!.Position, manager.sc_Player.Tm.Position) > CubeDistance) return;
        int card = step.Value1 switch { -2 => 2, -3 => 4, _ => 0 };
        if (card != 0 && manager.ItemDropMul != card) return;
        manager.ShowItemCube(card != 0 ? -1 : step.Value1, step.Value2, step.Value3, target.Position);
    }

    /// <summary>Red stones in the hell groups.</summary>
    static void SpawnMoney(ShowData_EventKey step, SceneObject target)
    {
        var manager = Manager.Instance;
        switch (manager.GetGroupNum())
        {
            case 0 or 2:
                manager.SpawnMoney(step.Value1, step.Value2 * 0.1f, target, step.v3_Value);
                break;
            case 1 or 3:
                int stones = (int)(step.Value1 * 0.2f);
                for (int i = 0; i < stones; i++) manager.SpawnStoneRed(target, Vector3.Zero);
                break;
        }
    }

    /// <summary>Goes on when the show ends.</summary>
    public void OnLerp_Local(SceneObject _tm, float _time, float _timeMul, Vector3 _start, Vector3 _end) =>
        Run(IE_OnLerp_Local(_tm, _time, _timeMul, _start, _end));

    static IEnumerator<Wait> IE_OnLerp_Local(SceneObject tm, float time, float timeMul, Vector3 start, Vector3 end)
    {
        do
        {
            yield return Wait.Frame;
            if (!tm) yield break;
            tm.LocalPosition = Blend.Lerp(start, end, time);
            time += Clock.Delta * timeMul;
        }
        while (time < 1);
    }
}
