using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using STATE = Nightward.Game.Menu_MeshStageNum.STATE;

namespace Nightward.Game;

/// <summary>A stage or a cutscene on a flat map, with lines to its neighbours. The lists of the lines go left, right, up, down.</summary>
[Agreed]
public sealed class ui_StageBtn : Component
{
    const int LockedLook = 0, OpenLook = 1, MissingClip = 0, EarnedClip = 2;
    const float SmallScale = 0.5f, SelectScale = 1.3f, FingerScale = 1.5f;

    static readonly Color openColor = new(0.8f, 0.8f, 0.8f), lockedColor = new(0.5f, 0.5f, 0.5f), cutsceneColor = new(1, 170 / 255f, 62 / 255f);

    public MENU Type = MENU.Map;
    public Button sc_UiButton = null!;
    public SceneObject[] go_ClearStar = null!, go_State = null!, go_boss = null!;
    public SceneObject go_img_Cutscene = null!;
    /// <summary>The three normal stars, then the rare one.</summary>
    public Mesh_AniCtl[] sc_Mesh_AniCtl = null!;
    public SceneObject go_MeshLis_Root = null!;
    public float LineWidth = 0.07f;
    [NotAuthored] public SceneObject?[] tm_LineLookAt = new SceneObject?[4], Tm_LineEndPoint = new SceneObject?[4];
    public Line[] sc_LineRenderer = null!;
    /// <summary>Each line starts at a point that hangs on something which turns to the neighbour.</summary>
    public SceneObject[] Tm_LineDir = null!, Tm_LinePoint = null!;
    [NotAuthored] public bool[] bDrawLine = new bool[4];
    [NotAuthored] public Delegate_Void_SetInt2? dl_StageClickEvent;
    [NotAuthored] public int Num, GroupNum;
    [NotAuthored] public STATE State = STATE.None;
    /// <summary>The marker of the town that it stands for.</summary>
    [NotAuthored] public Menu_MeshStageNum Parent = new();
    [NotAuthored] public bool BossActive;

    public override void LateStep()
    {
        for (int i = 0; i < bDrawLine.Length; i++)
        {
            var (target, end) = (tm_LineLookAt[i], Tm_LineEndPoint[i]);
            if (!bDrawLine[i] || !target || !end) continue;
            Tm_LineDir[i].LookAt(target.Position);
            var line = sc_LineRenderer[i];
            line.Enabled = line.Object.On = true;
            line.SetPoints(Tm_LinePoint[i].Position with { Z = 0 }, end.Position with { Z = 0 });
            line.Width = LineWidth;
        }
    }

    public void SetType(MENU _type)
    {
        Type = _type;
        Object.LocalScale = new Vector3(SmallScale);
        go_img_Cutscene.On = _type != MENU.Map;
        foreach (var star in sc_Mesh_AniCtl) star.Active(_type == MENU.Map);
    }

    public void SetState(STATE _state)
    {
        State = _state;
        switch (_state)
        {
            case STATE.Select or STATE.None:
                sc_UiButton.CanClick = true;
                if (_state == STATE.Select) break;
                if (Type == MENU.Cutscene) sc_UiButton.DefaultColor = cutsceneColor;
                if (Type != MENU.Map) break;
                sc_UiButton.DefaultColor = openColor;
                ui_ShowBoss(BossActive ? 0 : -1);
                break;
            case STATE.Lock or STATE.Cutscene:
                if (_state == STATE.Lock) sc_UiButton.CanClick = false;
                sc_UiButton.DefaultColor = _state == STATE.Lock ? lockedColor : cutsceneColor;
                go_img_Cutscene.On = _state == STATE.Cutscene;
                ui_ShowBoss(-1);
                break;
        }
        Info.SceneObjectArray_Active(_state switch { STATE.Lock => LockedLook, STATE.Cutscene => -1, _ => OpenLook }, go_State);
        OnSize_Update();
    }

    public void OnSize_Update()
    {
        float size = State == STATE.Select ? SelectScale : SmallScale;
        Object.LocalScale = new Vector3(size, size, 1) * (Manager.Instance.ControllerType == CONTROLLERTYPE.TOUCH ? FingerScale : 1);
    }

    /// <summary>The first stage has one difficulty only.</summary>
    public void SetStageClickEvent(int _num, int _group, Delegate_Void_SetInt2 _event)
    {
        (Num, GroupNum, dl_StageClickEvent) = (_num, _group, _event);
        if (_num != 0) return;
        foreach (var star in go_ClearStar.Skip(1)) star.Parent!.On = false;
    }

    public void btn_Click()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        dl_StageClickEvent?.Invoke(Num, GroupNum);
    }

    public void SetClearLv(int _lv)
    {
        for (int i = 0; i < go_ClearStar.Length; i++) go_ClearStar[i].On = i <= _lv;
    }

    /// <summary>Stars that are still to be won spin.</summary>
    public void SetStageGetStar_Update(int _starCode)
    {
        SetStarState(_starCode);
        foreach (var (star, earned) in sc_Mesh_AniCtl.Zip(Info.GetStar_bool(_starCode))) star.SetRotation_Active(!earned);
    }

    public void SetStarState(int _starCode)
    {
        foreach (var (star, earned) in sc_Mesh_AniCtl.Zip(Info.GetStar_bool(_starCode))) star.Play(earned ? EarnedClip : MissingClip);
    }

    /// <summary>The mark shows with the next `SetState`.</summary>
    public void SetBoss(bool _state)
    {
        BossActive = _state;
        ui_ShowBoss(-1);
    }

    public void ui_ShowBoss(int _num) => Info.SceneObjectArray_Active(_num, go_boss);

    public void OnDrawLine(DIR _dir, SceneObject _target, SceneObject _endPoint)
    {
        if (_dir is not (DIR.Left or DIR.Right or DIR.Up or DIR.Down)) return;
        int i = (int)_dir - 1;
        (bDrawLine[i], tm_LineLookAt[i], Tm_LineEndPoint[i]) = (true, _target, _endPoint);
        Tm_LineDir[i].LookAt(_target.Position);
    }

    /// <summary>A line that `OnDrawLine` has asked for comes back.</summary>
    public void Hide_Line(int _num)
    {
        if ((uint)_num < sc_LineRenderer.Length) sc_LineRenderer[_num].Enabled = false;
        else Log.Error("Hide_Line COUNT");
    }

    public void Active(bool _state) => Object.On = go_MeshLis_Root.On = _state;

    public void SetParent(Menu_MeshStageNum _parent) => Parent = _parent;
    public Menu_MeshStageNum GetParent() => Parent;
    public void SetDepth(int _depth) { }
}
