using Nightward.Engine;

namespace Nightward.Game;

/// The marker of a stage on the menu's map.
public sealed partial class Menu_MeshStageNum : Component
{
    public enum TYPE { Stage, Cutscene, Random, Challenge, Main = 10, Sub }
    public enum STATE { Select, None, Lock, Cutscene }

    public int Num, SubNum, GroupNum;
    [NotAuthored] public TYPE Type;
    public TYPE GroupType = TYPE.Main;
    [NotAuthored] public STATE State = STATE.None;
    [NotAuthored] public bool Boss, MoneyIcon;
    public Kb_MeshNum? sc_MeshNum;

    public void Init(Camera? gameCamera, Camera? uiCamera, ui_Shake? shake) { }
    public void SetStageClickEvent(Delegate_Void_SetInt2 click) { }
    public void OnClick() { }
    public void SetStage(STATE state) { }
    /// A code below 0 marks a stage that isn't reached yet.
    public void SetStage_Update(int starCode) { }
    public void SetStageMission_Update(int starCode) { }
    public void OnGroupNum_Update(int mode) { }
    public void ui_StageMesh_Update() { }
    public void ui_Warning_Active(bool state) { }
}
