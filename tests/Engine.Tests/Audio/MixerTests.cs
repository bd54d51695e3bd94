using Nightward.Engine.Sounds;

namespace Nightward.Engine.Tests;

public class MixerTests
{
    static Clip Tone(int frames)
    {
        var side = new float[frames];
        for (int i = 0; i < frames; i++) side[i] = 0.8f * MathF.Sin(i * 0.06f);
        return Clip.From(side, side, 0);
    }

    static float[] Mix(Mixer mixer)
    {
        var sound = new float[2 * 4800];
        mixer.Mix(sound);
        return sound;
    }

    [Fact]
    public void Copies_overlap_without_clipping_and_end()
    {
        var mixer = new Mixer();
        for (int i = 0; i < 60; i++) mixer.Start(Tone(2000), 1, 1);
        float[] sound = Mix(mixer);
        Assert.InRange(sound.Max(MathF.Abs), 0.9f, Limiter.Ceiling + 0.001f);
        Assert.Equal(0, mixer.Sounding);
        Assert.All(Mix(mixer), s => Assert.Equal(0, s));
    }

    [Fact]
    public void The_effect_volume_follows_within_moments()
    {
        var mixer = new Mixer { EffectVolume = 0.5f };
        mixer.Start(Tone(48000), 1, 1);
        Mix(mixer);
        Assert.Equal(0.4f, Mix(mixer).Max(), 2);
        mixer.EffectVolume = 0;
        Mix(mixer);
        Assert.Equal(0, Mix(mixer).Max(), 3);
    }

    [Fact]
    public void A_mass_hit_starts_only_a_few_copies_in_the_same_moment()
    {
        var effect = new SoundEffect("hit");
        Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(_ => effect.MayStart(1)));
        Assert.False(effect.MayStart(1.02));
        Assert.True(effect.MayStart(1.05));
    }

    [Fact]
    public void Without_a_device_everything_is_accepted_and_written_down()
    {
        Loop.Reset();
        for (int i = 0; i < 200; i++) Audio.Play("hit", 0.5f, i % 3);
        Audio.Play("no such sound");
        Audio.Music("no such track");
        Loop.Frame(0.02f);
        Assert.Equal(63, Audio.Recent.Times("hit"));
        Assert.Equal(("hit", 0.5f, 1f), Audio.Recent[1]);
        Assert.Equal("no such track", Audio.Track);
        Loop.Reset();
        Assert.Equal((0, null), (Audio.Recent.Count, Audio.Track));
    }
}
