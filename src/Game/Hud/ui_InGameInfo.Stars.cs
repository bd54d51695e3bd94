using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The stars of the stage: three normal ones and a rare one, in the row of normal or of hell stages.</summary>
public sealed partial class ui_InGameInfo
{
    const float FirstStar = 0.3f, NextStar = 0.2f;

    public SceneObject[] go_StarRoot = [], go_img_StarList = [], go_img_StarHellList = [];
    /// <summary>The place that closes each row: missions have no fourth star.</summary>
    public SceneObject[] go_img_EndStarList = [];
    /// <summary>Stars shown from now on flash.</summary>
    [NotAuthored] public bool bStageStarFx;

    public override void Created()
    {
        foreach (SceneObject star in go_img_StarList.Concat(go_img_StarHellList)) StarFx(star);
    }

    /// <summary>Those won before appear one after the other.</summary>
    public void ui_StageStar_Init(int _num)
    {
        ShowOnly(go_StarRoot, StarRow);
        ShowOnly(go_img_EndStarList, Manager.Instance.GetGroupNum() is 0 or 1 ? StarRow : -1);
        HideStageStar();
        bool[] held = Info.GetStar_bool(_num);
        float delay = FirstStar;
        for (int star = 0; star < held.Length; star++)
        {
            if (!held[star]) continue;
            Manager.Instance.SceneObjectActive(go_img_StarList[star], true, delay);
            Manager.Instance.SceneObjectActive(go_img_StarHellList[star], true, delay);
            delay += NextStar;
        }
    }

    /// <summary>What was not held before flashes.</summary>
    public void ShowStageStar(int _num)
    {
        bool[] held = Info.GetStar_bool(_num);
        for (int star = 0; star < held.Length; star++)
        {
            Show(go_img_StarList[star], held[star]);
            Show(go_img_StarHellList[star], held[star]);
        }
    }

    void Show(SceneObject star, bool held)
    {
        bool isNew = held && !star.On;
        star.On = held;
        if (!isNew || !star.Active) return;
        ui_StageStarFx(star);
    }

    public void HideStageStar() => ShowStageStar(0);

    public void ui_StageStarFx_Active(bool _state) => bStageStarFx = _state;

    public void ui_StageStarFx(SceneObject _go)
    {
        if (bStageStarFx && StarFx(_go) is { } flash) flash.Replay();
    }

    /// <summary>Each star keeps its own: a fight is no time to read templates.</summary>
    static SceneObject? StarFx(SceneObject star)
    {
        if (Content.Template("templates/Fx/fx_ui_starEnd") is not { } template) return null;
        return star.Find(template.Name) is { } own ? own : template.CopyAsleep(star);
    }
}
