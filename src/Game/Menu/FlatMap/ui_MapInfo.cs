using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells of a stage of a flat map: one box for each difficulty that it offers, shown one after the other, and the stars just won.</summary>
[Agreed]
public sealed class ui_MapInfo : Component
{
    const int LastLevel = 3;
    const float BoxSeconds = 0.15f, StarSpeed = 1.5f;

    /// <summary>One for each difficulty; further boxes may follow.</summary>
    public SceneObject[] go_ui_Level = null!, go_img_Lock = null!, go_img_LockOff = null!;
    /// <summary>Where won stars fly to.</summary>
    public SceneObject tm_StarPos = null!;
    public MoveStar[] sc_MoveStar = null!;
    [NotAuthored] public bool bShow;
    [NotAuthored] public float ShowTime;
    /// <summary>The box that comes next.</summary>
    [NotAuthored] public int ShowLevelNum;
    [NotAuthored] public int StageNum, PlayerNum;
    [NotAuthored] public bool bObtainStar;
    [NotAuthored] public int ObtainLevel;
    [NotAuthored] public bool[] ObtainStar = new bool[3];
    [NotAuthored] public ObjectShake sc_ObjectShake = new();
    [NotAuthored] public StageLevel? info_StageLevel;

    public override void Shown()
    {
        bShow = true;
        ShowTime = 0;
        ShowLevelNum = 0;
        Init();
        Info.SceneObjectArray_Active(-1, go_ui_Level);
    }

    public void Init() => info_StageLevel ??= Content.Asset<StageLevel>($"assets/StageLevel_{Manager.Instance.GetPlayerNum()}");

    public void Show(int _playerNum, int _stageNum)
    {
        (PlayerNum, StageNum) = (_playerNum, _stageNum);
        Shown();
    }

    public void Hide() { }

    public override void Step()
    {
        if (bShow) Reveal();
        sc_ObjectShake.run_CameraShake();
    }

    /// <summary>A difficulty that isn't offered takes no time; without the last one no further box comes.</summary>
    void Reveal()
    {
        ShowTime += Clock.Delta;
        if (ShowTime <= BoxSeconds) return;
        if (ShowLevelNum < go_ui_Level.Length && GetStageLevel(ShowLevelNum, StageNum))
        {
            go_ui_Level[ShowLevelNum++].On = true;
            ShowTime = 0;
        }
        else if (ShowLevelNum < LastLevel) ShowLevelNum++;
        else bShow = false;
    }

    /// <summary>The boxes behind the difficulties are there for every stage.</summary>
    public bool GetStageLevel(int _level, int _stage)
    {
        if (_level is < 0 or > LastLevel) return true;
        if (info_StageLevel is not { } table) return false;
        return (_level switch { 0 => table.Lv0, 1 => table.Lv1, 2 => table.Lv2, _ => table.Lv3 }).ElementAtOrDefault(_stage);
    }

    public void OnObtainStar(int _level, bool[] _stars) => (bObtainStar, ObtainLevel, ObtainStar) = (true, _level, _stars);

    public void ShowObtainStar(int _starNum, int _level, Vector3 _startPos)
    {
        if (bObtainStar && _level == ObtainLevel && ObtainStar.ElementAtOrDefault(_starNum))
            sc_MoveStar[_starNum].SetMove(_starNum, StarSpeed, _startPos, tm_StarPos.Position);
    }

    public void HideMoveStar()
    {
        bObtainStar = false;
        foreach (var star in sc_MoveStar) star.Object.On = false;
    }

    public void SetMoveStarDeathEvent(Delegate_Void _event)
    {
        foreach (var star in sc_MoveStar) star.SetMoveStarDeathEvent(_event);
    }

    public void Shake_LevelBox(int _level) => sc_ObjectShake.OnCameraShake_UI(EnumList.CAMERASHAKE.strong, true, go_ui_Level[_level]);

    public void ShowLockOff(int _num) => Info.SceneObjectArray_Active(_num, go_img_LockOff);

    public void LockActive(int _num, bool _state) => go_img_Lock[_num].On = _state;
}
