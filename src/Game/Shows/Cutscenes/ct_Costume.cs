using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Dresses a plain model in a costume: cap, body, trousers and bag.</summary>
public sealed class ct_Costume : Component
{
    /// <summary>In what the player wears, whenever it is shown.</summary>
    public bool AutoUpdate = true;
    public int HatNum, BodyNum, PantsNum, BagNum;
    /// <summary>The model's own objects by name, without what it wears.</summary>
    [NotAuthored] public Dictionary<string, SceneObject> BoneList = [];
    [NotAuthored] public List<SceneObject> PartList = [];

    public override void Shown()
    {
        if (!AutoUpdate) return;
        CurrentCostumeNum_Update();
        Costume_Update();
    }

    /// <summary>A costume is one number for cap, body and trousers.</summary>
    public void CurrentCostumeNum_Update()
    {
        HatNum = BodyNum = PantsNum = Data_Manager.Instance.GetBaseInfo(BASEINFOTYPE.CostumeNum);
        BagNum = Data_Manager.Instance.GetBaseInfo(BASEINFOTYPE.CostumeBagNum);
    }

    public void Costume_Update()
    {
        Part_Init();
        Bone_Init();
        OnPart_Change(EQUIPWEAPON.cap, HatNum);
        OnPart_Change(EQUIPWEAPON.Armor, BodyNum);
        OnPart_Change(EQUIPWEAPON.pants, PantsNum);
        OnPart_Change(EQUIPWEAPON.Bag, BagNum);
    }

    public void Part_Init()
    {
        foreach (var part in PartList)
            if (part) part.Destroy();
        PartList.Clear();
    }

    public void Bone_Init()
    {
        BoneList.Clear();
        AddBoneList(Object);
    }

    public void AddBoneList(SceneObject tm)
    {
        BoneList.TryAdd(tm.Name, tm);
        for (int i = 0; i < tm.ChildCount; i++) AddBoneList(tm.Child(i));
    }

    public void OnPart_Change(EQUIPWEAPON part, int num)
    {
        if (num < 0)
        {
            Log.Error("ct_Costume Num -1 : " + part);
            return;
        }
        if (part is not (EQUIPWEAPON.cap or EQUIPWEAPON.Armor or EQUIPWEAPON.pants or EQUIPWEAPON.Bag)) return;
        if (SpawnPfList.Instance.GetEquiiItem((int)part, num) is not { } template) return;
        var model = template.Copy(Object.Position);
        PartList.Add(model);
        TakeLayer(model);
        if (part is EQUIPWEAPON.cap or EQUIPWEAPON.Bag)
        {
            model.SetParent(BoneList.GetValueOrDefault(part == EQUIPWEAPON.cap ? "Rig Head" : "Rig Spine2", Object));
            Info.TransformLocalReset(model);
            return;
        }
        model.SetParent(Object);
        loop_AttachBone(model, PartList);
    }

    /// <summary>In a window the clothes are drawn among the widgets, as the model is.</summary>
    void TakeLayer(SceneObject part)
    {
        part.Layer = Object.Layer;
        for (int i = 0; i < part.ChildCount; i++) TakeLayer(part.Child(i));
    }

    /// <summary>Clothes bend with the body: each of their bones goes onto the model's of the same
    /// name. What moves leaves its parent, so the walk goes backwards.</summary>
    public void loop_AttachBone(SceneObject tm, List<SceneObject> list)
    {
        list.Add(tm);
        if (BoneList.TryGetValue(tm.Name, out var bone))
        {
            tm.SetParent(bone);
            Info.TransformLocalReset(tm);
        }
        for (int i = tm.ChildCount - 1; i >= 0; i--) loop_AttachBone(tm.Child(i), list);
    }

    /// <summary>None when the model has no such bone.</summary>
    public SceneObject? tm_GetBone(string name) => BoneList.GetValueOrDefault(name);
}
