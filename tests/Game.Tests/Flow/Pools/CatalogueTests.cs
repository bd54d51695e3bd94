using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The shipped icons, as windows ask for them.</summary>
public sealed class CatalogueTests : IDisposable
{
    readonly SpawnPfList list;

    public CatalogueTests()
    {
        Loop.Reset();
        Content.AddTypes(typeof(Manager).Assembly);
        list = Content.Template("templates/Catalogue")!.Copy().Get<SpawnPfList>()!;
    }

    [Theory]
    [InlineData(0, 4, "img_gun4")]
    [InlineData(1, 4, "img_gun4")]
    [InlineData(2, 1, "img_hammer1")]
    [InlineData(3, 0, "img_hat0")]
    [InlineData(6, 3, "img_item3")]
    [InlineData(6, 16, "img_item16")]
    [InlineData(6, 102, "Rune_2")]
    public void An_item_has_its_icon(int type, int number, string image) => Assert.Equal(image, list.GetMeshUiPf(type, number)!.Get<Sprite>()!.Image);

    [Fact]
    public void Skills_and_their_bonuses_share_icons()
    {
        var jump = list.GetSkillPf(Skill_Manager.SKILL.JumpShot_Smg);
        Assert.Equal("Skill_26", jump!.Get<Sprite>()!.Image);
        Assert.Same(jump, list.GetSkillPf((int)Skill_Manager.SKILL.JumpShot_Laser));
        Assert.Same(list.GetMeshUiPf(6, 105), list.GetSkillBonusPf(Skill_Bonus.SKILLBONUS.LvUp_Rune_Heal_Hit, 0));
        Assert.Null(list.GetSkillBonusPf(Skill_Bonus.SKILLBONUS.Hat_Hp, 1));
    }

    [Fact]
    public void An_unknown_number_gives_none_and_says_so()
    {
        Log.Clear();
        Assert.Null(list.GetEquiiItem((int)EnumList.EQUIPWEAPON.Gun_0, -1));
        Assert.Null(list.GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Bag, 0));
        Assert.Equal(0, Log.Errors);
        Assert.Null(list.GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Hammer, 77));
        Assert.Equal(" GetEquipMeshUi Hammer Null", Log.FirstError);
    }

    public void Dispose() => Loop.Reset();
}
