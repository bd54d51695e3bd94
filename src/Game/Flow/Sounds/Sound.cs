using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The one place that plays effects and music. An effect that comes again right after itself is held back for a moment.</summary>
public sealed class Sound : Component
{
    public enum SOUNDMENU
    {
        Btn_Samll, Btn_Middle, GachaOpen, ItemGet, ItemLvUp, GetMoney_0 = 6, GetStar_0, MoneyDeath, SpeechBubbleOpen, Jump,
        Death_Pc, Death_Zombie_0, Damage_Pc, Door_Hit_Metal = 15, Door_Hit_Tree, Door_Hit_Stone, Door_Hit_Auto,
        Weapon0_Cast = 20, Weapon1_Cast, Weapon2_Cast, Weapon3_Cast, Weapon4_Cast, Weapon5_Cast, Weapon6_Cast,
        ZombieSpawn_Door = 30, ZombieSpawn_Window, ZombieSpawn_Water, HammerAttack, UnLock = 37, AddBullet, Heal, run_Pc,
        run_Pc_Water, ui_Count, Upgrade, StageSelect, Create, Brake, ItemGet_Cloth, ItemGet_New, Rune, SpeedClear,
        Gacha_Start, Gacha_End, None = 100
    }
    public enum BGMLIST { Menu, Bettle, None = 100 }

    /// <summary>Half the volume plays everything as loud as it was made.</summary>
    const float AsMade = 2;
    /// <summary>From silence to as loud as it was made.</summary>
    public const int VolumeSteps = 10;

    /// <summary>The recipes by number; the gaps have none. How loud each one is, it says itself.</summary>
    static readonly string?[] Sound_effect = [.. Enumerable.Range(0, (int)SOUNDMENU.None).Select(i => Enum.GetName((SOUNDMENU)i))];
    static readonly string[] Sound_BGM = [nameof(BGMLIST.Menu), nameof(BGMLIST.Bettle)];
    static Sound? instance_;

    public float Bgm_Volume = 0.5f, Effect_Volume = 0.5f;
    [NotAuthored] public bool bBgm = true, bEffect = true;
    /// <summary>The effect that was played last.</summary>
    [NotAuthored] public SOUNDMENU EffectSound = SOUNDMENU.None;
    /// <summary>The track that plays, or goes on when the music is switched on.</summary>
    [NotAuthored] public BGMLIST BgmSound = BGMLIST.None;

    /// <summary>The game time before which an effect may not follow itself.</summary>
    readonly Dictionary<SOUNDMENU, double> dic_SoundTimeList = new(Sound_effect.Length);

    public static Sound Instance => Services.Get(ref instance_, "5_Sound");

    /// <summary>The frame of the last small button sound: a button whose window also sounds when it closes is heard once.</summary>
    long clicked = -1;

    public override void Created()
    {
        Object.Kept = true;
        Button.Soundless = static () => Instance.Play(SOUNDMENU.Btn_Samll);
        Volume_Update();
    }

    public int BgmStep { get => StepOf(csKey.PP_VOLUMEBGM); set => SetStep(csKey.PP_VOLUMEBGM, value); }
    public int EffectStep { get => StepOf(csKey.PP_VOLUMEEFFECT); set => SetStep(csKey.PP_VOLUMEEFFECT, value); }

    static int StepOf(string key) => csKey.HasKey(key) ? csKey.GetInt(key) : VolumeSteps;

    void SetStep(string key, int step)
    {
        csKey.SetInt(key, Math.Clamp(step, 0, VolumeSteps));
        Volume_Update();
    }

    void Volume_Update()
    {
        Bgm_Volume = Loudness(BgmStep) / AsMade;
        Audio.EffectVolume = Loudness(EffectStep);
        Bgm(BgmSound);
    }

    /// <summary>Squared, or the ear would hear the upper steps as one.</summary>
    static float Loudness(int step) => MathF.Pow((float)step / VolumeSteps, 2);

    /// <summary>Seconds of game time before the effect may follow itself.</summary>
    public static float GetSoundLifeTime(SOUNDMENU _sound) => _sound switch
    {
        SOUNDMENU.Death_Zombie_0 => 0.5f,
        SOUNDMENU.Jump or SOUNDMENU.Weapon4_Cast => 0.3f,
        SOUNDMENU.SpeechBubbleOpen or SOUNDMENU.Damage_Pc or SOUNDMENU.run_Pc_Water => 0.2f,
        _ => 0
    };

    public void Play(SOUNDMENU sound) => Play(sound, Effect_Volume);

    public void Play(SOUNDMENU sound, float volume)
    {
        if (!bEffect || sound == SOUNDMENU.None || Sound_effect[(int)sound] is not { } name) return;
        if (sound == SOUNDMENU.Btn_Samll)
        {
            if (clicked == Clock.Frame) return;
            clicked = Clock.Frame;
        }
        if (sound == EffectSound)
        {
            if (dic_SoundTimeList.GetValueOrDefault(sound) > Clock.Time) return;
            dic_SoundTimeList[sound] = Clock.Time + GetSoundLifeTime(sound);
        }
        EffectSound = sound;
        Audio.Play(name, AsMade * volume);
    }

    /// <summary>What has no number: the voices of the dead.</summary>
    public void Say(string voice, float near)
    {
        if (bEffect) Audio.Play(voice, AsMade * Effect_Volume * near);
    }

    [Agreed]
    public void PlayDelay(SOUNDMENU sound, float delay)
    {
        if (sound != SOUNDMENU.None) Run(IE_PlayDelay(sound, delay));
    }

    IEnumerator<Wait> IE_PlayDelay(SOUNDMENU sound, float delay)
    {
        yield return Wait.Seconds(delay);
        Play(sound);
    }

    public void Bgm(BGMLIST sound) => Bgm(sound, Bgm_Volume);

    /// <summary>Nothing while the music is off. Volume 0 plays the track silently; every other one leaves it as loud as it is made.</summary>
    public void Bgm(BGMLIST sound, float volume)
    {
        if (!bBgm) return;
        BgmSound = sound;
        if (sound == BGMLIST.None) return;
        Audio.MusicVolume = volume > 0 ? AsMade * Bgm_Volume : 0;
        Audio.Music(Sound_BGM[(int)sound]);
    }

    /// <summary>What plays once in the game and has no number: as loud as all music, and silent like it.</summary>
    public void Tune(string name)
    {
        if (bBgm) Audio.Music(name);
    }

    public void BgmStop() => Audio.Music(null);

    public void SetBgmActive(bool state)
    {
        bBgm = state;
        if (state) Bgm(BgmSound);
        else BgmStop();
    }

    public void SetSoundActive(bool state) => bEffect = state;
    public bool GetBgmActive() => bBgm;
    public bool GetSoundActive() => bEffect;
    public void SaveBgmActive(bool state) => csKey.SetInt(csKey.PP_SOUNDBGM, state ? 1 : 0);
    public void SaveSoundActive(bool state) => csKey.SetInt(csKey.PP_SOUNDEFFECT, state ? 1 : 0);

    /// <summary>As the player left the switches; the menu's music begins.</summary>
    public void SoundState_Update()
    {
        SetBgmActive(csKey.GetInt(csKey.PP_SOUNDBGM) == 1);
        bEffect = csKey.GetInt(csKey.PP_SOUNDEFFECT) == 1;
        Bgm(BGMLIST.Menu);
    }
}
