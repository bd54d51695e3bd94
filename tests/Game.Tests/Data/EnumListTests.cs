namespace Nightward.Game.Tests;

public class EnumListTests
{
    /// <summary>A member put in or taken out anywhere before these would shift what saves and content mean.</summary>
    [Theory]
    [InlineData(EnumList.BASEINFOTYPE.MoneyX2, 22)]
    [InlineData(EnumList.PACKAGEINFO.Day_Cash_DeadLine_1, 11)]
    [InlineData(EnumList.EQUIPWEAPON.None, 10)]
    [InlineData(EnumList.ETC_ITEMTYPE.StageKey, 8)]
    [InlineData(EnumList.ETC_ITEMTYPE.Card_1, 16)]
    [InlineData(EnumList.ETC_ITEMTYPE.Rune_DoublePower, 106)]
    [InlineData(EnumList.QUESTLIST.Card5, 7)]
    [InlineData(EnumList.QUESTLIST.Time150, 22)]
    [InlineData(EnumList.MENU.Login, 15)]
    [InlineData(EnumList.TUTOLIST.Tuto_MoveEffect, 24)]
    [InlineData(EnumList.TUTOLIST.AfterStory, 25)]
    [InlineData(EnumList.BTNLIST.btn_ClimbJump_None, 22)]
    [InlineData(EnumList.UNITACTION.DamageFly, 41)]
    [InlineData(EnumList.ANIMATIONLIST.finish01_end, 42)]
    [InlineData(EnumList.ZOMBIETYPE.DamageStopDelay_Off, 93)]
    [InlineData(EnumList.ZOMBIETYPE.Tree, 1001)]
    [InlineData(EnumList.DIR.WeakPoint, 11)]
    [InlineData(EnumList.BIP.AimPoint, 7)]
    [InlineData(EnumList.BIP.Name, 100)]
    [InlineData(EnumList.SHOWNPCEVENTKEY.Npc_StarAction, 16)]
    [InlineData(EnumList.SHOWZOMBIEEVENTKEY.Zombie_ItemDropOff, 21)]
    [InlineData(EnumList.SHOWEVENTKEY.InGame_CameOffSet, 44)]
    public void Stored_numbers_stay(Enum member, int stored) => Assert.Equal(stored, Convert.ToInt32(member));
}
