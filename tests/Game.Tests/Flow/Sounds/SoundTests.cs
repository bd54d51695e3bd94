using Nightward.Engine;
using static Nightward.Game.Sound;

namespace Nightward.Game.Tests;

public class SoundTests : FlowTest
{
    [Fact]
    public void Every_number_has_a_recipe() =>
        Assert.All(Enum.GetNames<SOUNDMENU>().Concat(Enum.GetNames<BGMLIST>()).Where(n => n != "None"), name => Assert.True(Audio.Has(name), name));

    [Fact]
    public void An_effect_that_follows_itself_is_held_back_for_its_moment()
    {
        Run(1);
        Instance.Play(SOUNDMENU.Heal);
        for (int i = 0; i < 3; i++) Instance.Play(SOUNDMENU.Jump);
        Assert.Equal(2, Audio.Recent.Times("Jump"));
        Run(0.35f);
        Instance.Play(SOUNDMENU.Jump);
        Assert.Equal(3, Audio.Recent.Times("Jump"));

        for (int i = 0; i < 3; i++)
        {
            Instance.Play(SOUNDMENU.Death_Zombie_0);
            Instance.Play(SOUNDMENU.Damage_Pc);
        }
        Assert.Equal((3, 3), (Audio.Recent.Times("Death_Zombie_0"), Audio.Recent.Times("Damage_Pc")));
    }

    [Fact]
    public void A_delayed_effect_needs_its_service_to_be_there()
    {
        Instance.PlayDelay(SOUNDMENU.None, 0.1f);
        Instance.PlayDelay(SOUNDMENU.Heal, 0.1f);
        Run(0.2f);
        Assert.Equal(1, Audio.Recent.Count);
        Instance.PlayDelay(SOUNDMENU.Heal, 0.1f);
        Instance.Object.On = false;
        Run(0.2f);
        Assert.Equal(1, Audio.Recent.Count);
    }

    [Fact]
    public void Music_that_was_off_goes_on_with_the_track_before()
    {
        Instance.SetBgmActive(true);
        Assert.Null(Audio.Track);
        Instance.Bgm(BGMLIST.Menu);
        Instance.SetBgmActive(false);
        Instance.Bgm(BGMLIST.Bettle);
        Assert.Null(Audio.Track);
        Instance.SetBgmActive(true);
        Assert.Equal(("Menu", 1), (Audio.Track, Audio.MusicVolume));

        Instance.SaveBgmActive(false);
        Instance.SaveSoundActive(false);
        Instance.SoundState_Update();
        Instance.Play(SOUNDMENU.Heal);
        Assert.Equal((null, 0), (Audio.Track, Audio.Recent.Count));
        Instance.SaveBgmActive(true);
        Instance.SoundState_Update();
        Assert.Equal("Menu", Audio.Track);
    }
}
