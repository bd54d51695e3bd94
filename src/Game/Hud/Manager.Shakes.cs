using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shakes and effects that all parts of a stage ask for.</summary>
public sealed partial class Manager
{
    public ui_Shake? shake_MainUi;
    /// <summary>Where collected money flies to.</summary>
    public SceneObject? tm_MoneyPos;

    public void OnCameraShake(EnumList.CAMERASHAKE power, bool reStart)
    {
        if (sc_Camera) sc_Camera.OnCameraShake(power, reStart);
    }

    public void OnCameraShake(float value, float time, bool reStart)
    {
        if (sc_Camera) sc_Camera.OnCameraShake(value, time, reStart);
    }

    /// <summary>A power below 0 stands for the shaker's own.</summary>
    public void OnCameraShake_Ui(float time, float power)
    {
        if (shake_MainUi) shake_MainUi.OnShake(time, power);
    }

    /// <summary>Hangs a new effect on the object and turns it with it.</summary>
    public void Show_Fx(string name, SceneObject tm)
    {
        if (Content.Template("templates/Prefab/ShowFx/" + name) is not { } template) return;
        var effect = template.Copy(tm);
        effect.ResetLocal();
        effect.On = true;
    }

    public Vector3 GetMoneyPos() => tm_MoneyPos ? tm_MoneyPos.Position : default;

    [Agreed] public void TrailMove(SceneObject tm, Vector3 targetPos, float delay) => Run(IE_TrailMove(tm, targetPos, delay));

    static IEnumerator<Wait> IE_TrailMove(SceneObject tm, Vector3 targetPos, float delay)
    {
        yield return Wait.Seconds(delay);
        if (tm) tm.Position = targetPos;
    }
}
