using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A cutscene of the menu: lights its set, starts its shows, and after its time hands back to the menu.</summary>
public sealed class ct_Show : Component
{
    const int Slots = BgMtlManager.Shader_ValueName_Count;
    const float Nowhere = -10, SlowDownBefore = 0.5f, ReachOfSize = 0.32f;

    /// <summary>Seconds.</summary>
    public float ShowTime;
    /// <summary>Its end starts the first stage.</summary>
    public bool StartSscene;
    /// <summary>Its end is that of the story.</summary>
    public bool Ending;
    /// <summary>Plays in place of the menu's music.</summary>
    public string Tune = "";
    /// <summary>Lies over the picture as long as it plays.</summary>
    public SceneObject? Titles;
    public Menu? sc_Menu;
    public float Shader_Dark_PosY = 1;
    public List<ShowPlay> ShowPlayList = [];
    /// <summary>What each of them plays; an empty place leaves its player alone.</summary>
    public List<Info_ShowInfo?> ShowInfoList = [];

    [NotAuthored] public float CurrentShowTime;
    [NotAuthored] public bool bShow = true, bCloseBtn;
    [NotAuthored] public List<PixelLightPos> PixelLightPos_List = [];
    [NotAuthored]
    public float[] Shader_PosX = new float[Slots], Shader_PosY = new float[Slots],
        Shader_Size = new float[Slots], Shader_Power = new float[Slots];

    const int FrameButton = 0;
    const float FadeSeconds = 0.35f;

    Menu? Menu => sc_Menu ? sc_Menu : Manager.Instance.sc_Menu;

    [Living]
    FilmFrame? Frame =>
        Menu is { } menu && menu && menu.go_btn_Cutscene.Length > FrameButton ? menu.go_btn_Cutscene[FrameButton].Get<FilmFrame>() : null;

    public override void Shown()
    {
        bShow = true;
        bCloseBtn = false;
        CurrentShowTime = 0;
        Clock.Scale = 1;
        ShaderGlobals.Set("_Global_PlayerLight_x", 100);
        ShaderGlobals.Set("_Global_PlayerLight_y", Shader_Dark_PosY);
        PixelLightPos_List.Clear();
        for (int i = 0; i < Object.ChildCount; i++) Object.Child(i).AllBelow(PixelLightPos_List);
        for (int i = 0; i < ShowPlayList.Count && i < ShowInfoList.Count; i++)
        {
            if (ShowInfoList[i] is not { } show) continue;
            ShowPlayList[i].ShowStop(true);
            ShowPlayList[i].OnShowPlay(show);
        }
        Lights.Gather += Shine;
        Frame?.SetSkip(Skip, true);
        if (Titles) Titles.On = true;
        if (Tune != "") Sound.Instance.Tune(Tune);
    }

    public override void Hidden()
    {
        Lights.Gather -= Shine;
        if (Titles) Titles.On = false;
        if (Tune != "" && Manager.Living) Sound.Instance.Bgm(Sound.BGMLIST.Menu);
    }

    public override void Step()
    {
        Light_Update();
        CurrentShowTime += Clock.Delta;
        if (bShow && CurrentShowTime > ShowTime - SlowDownBefore)
        {
            bShow = false;
            Manager.Instance.OnTimeScale(-0.1f);
            if (StartSscene) Frame?.FadeOut();
        }
        if (!bCloseBtn && CurrentShowTime > ShowTime) End();
    }

    void End()
    {
        bCloseBtn = true;
        if (!Menu) return;
        if (StartSscene)
        {
            StartGame();
            return;
        }
        if (Ending) Menu.ShowBtnSceneEnding();
        else Menu.ShowBtnSceneClose();
        Frame?.SetSkip(Menu.btn_SceneClose, false);
    }

    void StartGame()
    {
        Manager.Instance.OnStopTimeScale();
        Clock.Scale = 1;
        Menu!.OnGamePlay();
    }

    /// <summary>On to what follows, without the buttons.</summary>
    public void Skip()
    {
        if (!Menu || bCloseBtn) return;
        bShow = false;
        bCloseBtn = true;
        Menu.CutsceneUiHide();
        if (!StartSscene)
        {
            Menu.btn_SceneClose();
            return;
        }
        Frame?.FadeOut();
        Later(FadeSeconds, StartGame);
    }

    void Light_Update()
    {
        for (int i = 0; i < Slots; i++)
        {
            if (i >= PixelLightPos_List.Count)
            {
                Shader_PosX[i] = Shader_PosY[i] = Shader_Size[i] = Shader_Power[i] = Nowhere;
                continue;
            }
            var lamp = PixelLightPos_List[i];
            Vector3 at = lamp.Object.Position;
            (Shader_PosX[i], Shader_PosY[i]) = (at.X, at.Y);
            Shader_Size[i] = lamp.GetLightSize() * lamp.GetLightSize();
            Shader_Power[i] = lamp.LightPower;
        }
        ShaderGlobals.Set("_Global_ZLight_Size", Shader_Size);
        ShaderGlobals.Set("_Global_ZLight_x", Shader_PosX);
        ShaderGlobals.Set("_Global_ZLight_y", Shader_PosY);
        ShaderGlobals.Set("_Global_ZLight_Power", Shader_Power);
    }

    /// <summary>Lights the picture with the same lamps that the shaders get.</summary>
    void Shine()
    {
        for (int i = 0; i < Slots && i < PixelLightPos_List.Count; i++)
        {
            var lamp = PixelLightPos_List[i];
            if (lamp.Object.Active && lamp.LightPower > 0) Lights.Add(lamp.Object.Position, lamp.Color * lamp.LightPower, lamp.GetLightSize() * ReachOfSize, high: lamp.High);
        }
    }
}
