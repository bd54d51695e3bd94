using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What shows place in the world: effects, icons, sounds, pooled objects.</summary>
public sealed partial class ShowPlay
{
    const float Hearing = 5;

    /// <summary>Numbers of the icons shown in this pass, -1 for none, and the delay drawn for each.</summary>
    [NotAuthored] public int[] ShowUi_ObjNum = [];
    [NotAuthored] public float[] ShowUi_RandomTime = [];
    /// <summary>Objects shown in this pass, by step.</summary>
    [NotAuthored] public Dictionary<int, SceneObject> SpawnObjectPoolList = [];

    public void OnFx(int _num)
    {
        var step = ShowData!.Fx[_num];
        var target = GetTm(step.TargetType);
        switch (step.Bone)
        {
            case BIP.World:
                Spawn(step, step.Pos);
                break;
            case BIP.Pivot or BIP.Name:
                var anchor = step.Bone == BIP.Pivot || !target ? target : Info.GetFindTm(step.SearchBoneName, target);
                if (anchor && Spawn(step, anchor.Position + step.Pos) is { } effect)
                {
                    effect.Rotation = step.Axis == AXISTYPE.Local ? anchor.Rotation : Quaternion.Identity;
                    if (anchor.Get<UnitZombie>() is { } zombie && effect.Get<Effect>() is { } burst) zombie.Figure.Paint(burst, step.Fx);
                }
                break;
            default:
                if (Spawn(step, step.Pos) is { } attached) ToBone(step, attached, target);
                break;
        }
    }

    static void ToBone(ShowData_Fx step, SceneObject effect, SceneObject? target)
    {
        if (step.Type is not (UNITTYPE.Player or UNITTYPE.Zombie or UNITTYPE.Npc) || !target) return;
        if (target.Get<UnitBase>() is not { } unit || unit.GetTm(step.Bone) is not { } bone) return;
        effect.Position = bone.Position;
        effect.Rotation = step.Axis == AXISTYPE.Local ? bone.Rotation : Quaternion.Identity;
        if (step.Link == SWITCH.On) effect.SetParent(bone);
        if (step.Bone != BIP.CastPoint_0 || unit is not UnitPlayer shooter) return;
        if (effect.Get<Effect>() is { } grains) grains.Grain = shooter.ShootsClose ? 0.5f : 1;
        if (effect.Get<GunFlash>() is { } flash && shooter.Muzzle is { } muzzle) flash.Leave(muzzle);
    }

    static SceneObject? Spawn(ShowData_Fx step, Vector3 place)
    {
        if (step.SpawnType == ShowData_Fx.TYPE.ObjectPool) return PoolManager.Instance.Show_ObjectPool_Go(step.Fx, place);
        if (!step.fx_pf) return null;
        var copy = step.fx_pf.Copy(place);
        copy.On = true;
        return copy;
    }

    /// <summary>The icon stays where it is put.</summary>
    public void OnShowUi(int _num)
    {
        var step = ShowData!.ShowUiList[_num];
        var anchor = Object;
        if (step.AttachTm_Name != "")
        {
            var target = GetTm(step.TargetType);
            anchor = target ? Info.GetFindTm(step.AttachTm_Name, target) : null;
        }
        var icons = Manager.Instance.sc_IconList;
        if (!anchor || !icons) return;
        int icon = icons.ShowIcon(step.Icon, FOLLOWTYPE.Pos, anchor.Position, -1);
        if (step.ShowEnd_Hide || step.AttachTm_Name != "") ShowUi_ObjNum[_num] = icon;
    }

    /// <summary>Hides what the pass so far has shown, as far as its steps want that.</summary>
    void HideIcons()
    {
        if (ShowData == null) return;
        for (int i = 0; i < ShowUi_ObjNum.Length && i < ShowData.ShowUiList.Count; i++)
        {
            if (ShowUi_ObjNum[i] < 0) continue;
            if (ShowData.ShowUiList[i].ShowEnd_Hide && Manager.Living is { } manager && manager.sc_IconList)
                manager.sc_IconList.IconHide(ShowData.ShowUiList[i].Icon, ShowUi_ObjNum[i], false);
            ShowUi_ObjNum[i] = -1;
        }
    }

    void DrawIconTimes(Info_ShowInfo show)
    {
        int count = show.ShowUiList.Count;
        if (ShowUi_ObjNum.Length < count)
        {
            ShowUi_ObjNum = new int[count];
            ShowUi_RandomTime = new float[count];
        }
        ShowUi_ObjNum.AsSpan().Fill(-1);
        for (int i = 0; i < count; i++) ShowUi_RandomTime[i] = Rng.Float(0, show.ShowUiList[i].RnadomTime);
    }

    public void OnSound(Sound.SOUNDMENU _sound) => Sound.Instance.Play(_sound);

    /// <summary>During play only what is near the gunner.</summary>
    bool IsHeard(ShowData_Sound step) => !step.PlayerDist_Check || IsNear;

    bool IsNear
    {
        get
        {
            var manager = Manager.Instance;
            return !manager.isGamePlay() || !manager.sc_Player || Info.FastDistance(Tm!.Position, manager.sc_Player.Tm.Position) <= Hearing;
        }
    }

    public void OnSpawnObjectPool(string _name, Vector3 _pos, int _num)
    {
        if (PoolManager.Instance.Show_ObjectPool_Go(_name, Object.Position + _pos) is { } shown) SpawnObjectPoolList[_num] = shown;
    }

    public void OnHideSpawnObjectPool(int _num)
    {
        if (SpawnObjectPoolList.TryGetValue(_num, out var shown) && shown) shown.On = false;
    }

    public void OnCutsceneObj(SHOWECUTSCENE _key, int _num)
    {
        var step = ShowData!.CutsceneObj[_num];
        var target = GetTm(step.TargetType);
        if (_key == SHOWECUTSCENE.Lerp && target && target.Get<CutsceneObj>() is { } mover) mover.OnMoveLerp(step.v3_value1, step.v3_value2, step.Duration);
    }

    [Agreed] public void OnNextShow(Info_ShowInfo? _show) => OnShowPlay(_show);
}
