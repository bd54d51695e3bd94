using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A marker that only shows its number.</summary>
[Agreed]
public sealed class Menu_MeshStageNum_Challenge : Component
{
    const float SelectScale = 1.5f;

    public int Num;
    public Kb_MeshNum sc_MeshNum = null!;
    public SceneObject? go_fx_Select;
    [NotAuthored] public ui_Shake? sc_Shake;
    [NotAuthored] public bool bInit;

    public void Init(Camera? _gameCamera, Camera? _uiCamera, ui_Shake? _shake)
    {
        if (bInit) return;
        bInit = true;
        sc_Shake = _shake;
        sc_MeshNum.SeachMtl();
        if (go_fx_Select) go_fx_Select.On = false;
    }

    public void SetStage(Menu_MeshStageNum.STATE _state)
    {
        sc_MeshNum.OnState(_state);
        bool chosen = _state == Menu_MeshStageNum.STATE.Select;
        if (chosen && go_fx_Select)
        {
            go_fx_Select.On = false;
            go_fx_Select.On = true;
        }
        if (chosen && sc_Shake) sc_Shake.OnShake();
        Object.LocalScale = new Vector3(chosen ? SelectScale : 1);
    }
}
