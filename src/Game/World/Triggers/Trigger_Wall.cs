using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A wall that stands until a story event key opens it. The first time the gunner waits before it, the camera shows him what to look for.</summary>
public sealed partial class Trigger_Wall : Component
{
    const float SpeechPause = 5, PanSpeed = 0.5f, Look = 0.5f;

    public SPEECHBUBBLETYPE SpeechBubble_Type;
    public TALK Talk_Type = TALK.Help;
    /// <summary>In front of the wall.</summary>
    public Box? SpeechArea;
    /// <summary>What blocks the way.</summary>
    public Box? Coll_WallBox;
    /// <summary>The camera is away.</summary>
    [NotAuthored] public bool ShowTarget;
    public SceneObject? tm_ShowTarget;
    [NotAuthored] public float ShowTargetTime;
    /// <summary>`End` for a wall that shows nothing.</summary>
    public EVENTSTATE ShowTargetState;
    public int EventKeyNum;
    /// <summary>With such a key it stands open until that one is set, and shuts somebody in.</summary>
    [NotAuthored] public int ShutKeyNum;
    [NotAuthored] public Vector2 StartPos, EndPos;
    [NotAuthored] public bool bWall = true, bShowSpeech;
    [NotAuthored] public float SpeechTime;

    /// <summary>Where the camera was before, and comes back to.</summary>
    Vector3 home;

    public SceneObject Tm => Object;

    public override void Shown()
    {
        if (SpeechArea) Info.GetAreaPos(SpeechArea, Tm, out StartPos, out EndPos);
        if (Coll_WallBox) Coll_WallBox.Enabled = ShutKeyNum == 0;
        bWall = true;
        bShowSpeech = ShowTarget = false;
    }

    /// <summary>The game doesn't stay stopped when the wall goes while the camera is away, unless the whole stage goes.</summary>
    public override void Hidden()
    {
        if (ShowTarget && Manager.Living is { sc_MapCombineCheck: { } map } manager && map && map.Object.Active) EndPan(manager);
    }

    public override void Step()
    {
        if (bShowSpeech && (SpeechTime += Clock.Delta) > SpeechPause) bShowSpeech = false;
        if (ShowTarget) run_ShowTarget();
        if (!bWall) return;
        var manager = Manager.Instance;
        if (manager.GetEventKey(EventKeyNum) > 0)
        {
            bWall = false;
            if (Coll_WallBox) Coll_WallBox.Enabled = false;
            RetireLevers();
            return;
        }
        if (Coll_WallBox is { Enabled: false })
        {
            if (manager.GetEventKey(ShutKeyNum) == 0) return;
            Coll_WallBox.Enabled = true;
        }
        if (!manager.sc_Player || !Info.GetBoxColl(StartPos, EndPos, manager.GetPlayerPos_Vector2())) return;
        if (ShowTargetState == EVENTSTATE.Ready && tm_ShowTarget && manager.isGamePlay() && manager.sc_Player.MainState == UNITACTION.idle) StartPan(manager);
        else if (!bShowSpeech)
        {
            manager.Icons?.ShowIconSpeechBubble(SpeechBubble_Type, Talk_Type, manager.GetPlayerFloorNum(), manager.sc_Player.Tm, manager.sc_Player.Size.Y);
            OnSpeechTiemr();
        }
    }

    /// <summary>It stays open, and so its lever stays down with a green lamp, whatever blows follow.</summary>
    void RetireLevers()
    {
        foreach (var lever in World.All<Trigger_EventKey>())
            if (Array.Exists(lever.EventKeyNum, key => key.EventKeyNum == EventKeyNum)) lever.Active(false);
    }

    /// <summary>No bubble for the next seconds.</summary>
    public void OnSpeechTiemr()
    {
        SpeechTime = 0;
        bShowSpeech = true;
    }

    void StartPan(Manager manager)
    {
        manager.SetGamePlayActive(false);
        home = manager.sc_Camera ? manager.sc_Camera.Tm.Position : Tm.Position;
        ShowTarget = true;
        manager.OnTimeScale(-0.3f);
        ShowTargetTime = 0;
        ShowTargetState = EVENTSTATE.Play;
        manager.Ui_InGameInfoActive = true;
    }

    void run_ShowTarget()
    {
        var manager = Manager.Instance;
        if (Clock.Held) return;
        ShowTargetTime += Clock.RealDelta * PanSpeed;
        Vector3 there = tm_ShowTarget ? tm_ShowTarget.Position : home;
        switch (ShowTargetState)
        {
            case EVENTSTATE.Play:
                Show(manager, Blend.Lerp(home, there, ShowTargetTime));
                if (ShowTargetTime > 1) Next(EVENTSTATE.Hit);
                break;
            case EVENTSTATE.Hit:
                Show(manager, there);
                if (ShowTargetTime > Look) Next(EVENTSTATE.End);
                break;
            case EVENTSTATE.End:
                Show(manager, Blend.Lerp(there, home, ShowTargetTime));
                if (ShowTargetTime > 1) EndPan(manager);
                break;
        }
    }

    static void Show(Manager manager, Vector3 place)
    {
        manager.SetCameraPos(place);
        if (manager.sc_MapCombineCheck is { } map && map) map.ShowSceneryAlso(MapCombineCheck.GetParentNum(place));
    }

    void Next(EVENTSTATE state)
    {
        ShowTargetTime = 0;
        ShowTargetState = state;
    }

    void EndPan(Manager manager)
    {
        ShowTarget = false;
        ShowTargetState = EVENTSTATE.End;
        if (manager.sc_MapCombineCheck is { } map && map) map.ShowSceneryAlso(map.ShowNum);
        // who has fallen meanwhile is asked whether he rises again, and time stands still for that
        if (manager.GetMode() != MENU.YouDie)
        {
            manager.OnStopTimeScale();
            Clock.Scale = 1;
        }
        manager.Ui_InGameInfoActive = true;
        manager.CameraAttach();
        manager.SetGamePlayActive(true);
    }
}
