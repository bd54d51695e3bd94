using Nightward.Engine;

namespace Nightward.Game;

/// The one place that plays effects and music.
public sealed partial class Sound : Component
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

    static Sound? instance_;

    public static Sound Instance => Services.Get(ref instance_, "5_Sound");

    public void Play(SOUNDMENU sound) { }
    public void Play(SOUNDMENU sound, float volume) { }
    public void PlayDelay(SOUNDMENU sound, float delay) { }
    public void Bgm(BGMLIST sound) { }
    public void Bgm(BGMLIST sound, float volume) { }
    public void BgmStop() { }
    public void SetBgmActive(bool state) { }
    public void SetSoundActive(bool state) { }
    public bool GetBgmActive() => true;
    public bool GetSoundActive() => true;
    public void SaveBgmActive(bool state) { }
    public void SaveSoundActive(bool state) { }
    public void SoundState_Update() { }
}
