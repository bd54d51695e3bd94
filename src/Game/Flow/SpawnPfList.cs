using Nightward.Engine;

namespace Nightward.Game;

/// The models and icons of items, skills and costumes.
public sealed partial class SpawnPfList : Component
{
    static SpawnPfList? instance_;

    public SceneObject[] go_Item_Gun = [], go_Item_Hammer = [], go_Item_Hat = [], go_Item_Armor = [], go_Item_Pants = [], go_Item_Etc = [], go_Item_Bag = [];
    public SceneObject[] go_MeshUi_Gun = [], go_MeshUi_Hammer = [], go_MeshUi_Hat = [], go_MeshUi_Armor = [], go_MeshUi_Pants = [], go_MeshUi_Etc = [];
    public SceneObject[] go_MeshUi_Rune = [], go_MeshUi_Skill = [], go_MeshUi_Costume = [], go_MeshUi_CostumeBag = [];

    public static SpawnPfList Instance => Services.Get(ref instance_, "0_SpawnPfList");

    public SceneObject GetEquiiItem(int type, int num) => throw new NotImplementedException();
    public SceneObject GetEquipMeshUi(int type, int num) => throw new NotImplementedException();
    public SceneObject GetMeshUiPf(int itemType, int itemNum) => throw new NotImplementedException();
    public SceneObject GetSkillPf(Skill_Manager.SKILL skill) => throw new NotImplementedException();
    public SceneObject GetSkillBonusPf(Skill_Bonus.SKILLBONUS bonus, int itemNum) => throw new NotImplementedException();
    public SceneObject GetSkillPf(int skill) => GetSkillPf((Skill_Manager.SKILL)skill);
}
