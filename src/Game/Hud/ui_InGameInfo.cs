using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The display over a stage. Here: health, bullets, the stage's name, goods and the bag's badges.</summary>
public sealed partial class ui_InGameInfo : Component
{
    const float ShakePower = 10, ShakeSeconds = 1;

    static readonly Color Bullet_True = Color.White, Bullet_False = new(0.588f, 0.588f, 0.588f);

    /// <summary>All but the stage's name.</summary>
    public SceneObject go_Status = null!;
    /// <summary>Shows the controls for hands, or the row of keys.</summary>
    public KeyRow sc_KeyRow = null!;
    public Sprite img_Hp = null!;
    public Label Label_HpAmount = null!;
    /// <summary>By gun button, as all pairs below.</summary>
    public Sprite[] img_BulletEnergy = [];
    public Label[] Label_BulletAmount = [];
    public Sprite[] img_MagazineList = [];
    /// <summary>A challenge is no stage of the map and has none.</summary>
    public SceneObject go_StageName = null!;
    public Label Label_StageNum = null!, Label_StageLevel = null!;
    /// <summary>Easy, normal, hard and hell.</summary>
    public Caption[] Text_Level = [];
    /// <summary>Hides itself.</summary>
    public SceneObject go_img_DamageBg = null!;
    /// <summary>What is seen of it: the left edge, the right one, and the whole frame.</summary>
    public SceneObject[] go_Hurt = [];
    /// <summary>What shakes; both rest at 0 0 of their parents.</summary>
    public SceneObject tm_img_Gun = null!, tm_img_Hp = null!;
    /// <summary>The empty and the full end of each gauge.</summary>
    public SceneObject[] tm_BulletFxPos = [];
    public SceneObject[] tm_fx_BulletList = [];
    public ui_Shake[] Shake_Bullet = [];
    public ui_Screen_FadeInOut sc_ui_Screen_FadeInOut = null!;
    public SceneObject go_btn_Pause = null!;
    /// <summary>0 money, 1 red stones.</summary>
    public SceneObject[] go_GoodsType = [];
    public Label Label_MoneyCount = null!, Label_StoneRed = null!, Label_CashCount = null!;
    /// <summary>They hop when something lands there: money, red stones, cash.</summary>
    public Sprite[] img_GoodsIcon = [];
    /// <summary>Shown when there is a bag window to open.</summary>
    public SceneObject go_btn_Bag = null!;
    public SceneObject go_ui_Bag_ItemGet = null!, go_ui_BagFull = null!;
    public ClipPlayer? sc_Ani_Bag;
    public ui_Shake sc_ui_Shake_Bag = null!;
    public SceneObject go_CardRoot = null!;
    public SceneObject[] go_Card = [];
    [NotAuthored] public float HpAmount = 1;
    [NotAuthored] public int TotalHp;
    [NotAuthored] public float[] BulletAmount = [1, 1];
    [NotAuthored] public int BulletNum;

    readonly ObjectShake shake = new();

    public override void Step()
    {
        shake.run_CameraShake();
        run_HammerTimer();
        run_DTimer();
        run_BossTimer();
        ShowBossSeconds();
        GoWithBossName();
    }

    public void Hp_Init(int _totalHp)
    {
        var manager = Manager.Instance;
        HpAmount = 1f / _totalHp;
        TotalHp = _totalHp;
        img_Hp.Fill = manager.StageMission && manager.StageMission_Type == Info.StageMission_HpDecrease ? 1 - 0.01f * manager.StageMission_TargetCount : 1;
        Label_HpAmount.Write($"{_totalHp:#,##0} / {_totalHp:#,##0}");
    }

    public void Hp_Update(int _currentHp)
    {
        img_Hp.Fill = _currentHp * HpAmount;
        Label_HpAmount.Write($"{_currentHp:#,##0} / {TotalHp:#,##0}");
    }

    public void ui_BulletAmount_Active(int _weaponBtnNum, bool _state) => Label_BulletAmount[_weaponBtnNum].Object.On = _state;

    /// <summary>A total of -1 is a gun that never runs empty.</summary>
    public void Bullet_Init(int _weaponBtnNum, int _totalBullet, int _currentBullet)
    {
        BulletAmount[_weaponBtnNum] = 1f / _totalBullet;
        var gauge = img_BulletEnergy[_weaponBtnNum];
        bool endless = _totalBullet == -1;
        gauge.Fill = endless ? 1 : _currentBullet * BulletAmount[_weaponBtnNum];
        if (endless) Label_BulletAmount[_weaponBtnNum].Text = "";
        else Label_BulletAmount[_weaponBtnNum].Write($"{_currentBullet} / {_totalBullet}");
    }

    public void Bullet_Update(int _weaponBtnNum, int _totalBullet, int _currentBullet, bool _fx)
    {
        float fill = _currentBullet * BulletAmount[_weaponBtnNum];
        img_BulletEnergy[_weaponBtnNum].Fill = fill;
        Label_BulletAmount[_weaponBtnNum].Write($"{_currentBullet} / {_totalBullet}");
        if (_fx) ShowFx_Bullet(_weaponBtnNum, fill);
    }

    /// <summary>A spark where the gauge ends now.</summary>
    public void ShowFx_Bullet(int _weaponNum, float _amount)
    {
        if (tm_fx_BulletList.Length == 0) return;
        var spark = tm_fx_BulletList[BulletNum];
        spark.On = false;
        spark.On = true;
        spark.Position = Blend.Lerp(tm_BulletFxPos[2 * _weaponNum].Position, tm_BulletFxPos[2 * _weaponNum + 1].Position, _amount);
        BulletNum = (BulletNum + 1) % tm_fx_BulletList.Length;
    }

    public void SetMagazine(int _totalCount, int _currentCount)
    {
        for (int i = 0; i < img_MagazineList.Length; i++)
        {
            img_MagazineList[i].Object.On = i < _totalCount;
            img_MagazineList[i].Tint = i < _currentCount ? Bullet_True : Bullet_False;
        }
    }

    public void SetStage(int _lv, int _n)
    {
        go_StageName.On = !Manager.Instance.QuestChallenge;
        Label_StageNum.Text = (_n + 1).ToString();
        if (_lv >= 0 && _lv < Text_Level.Length) Label_StageLevel.Text = Text_Level[_lv].Text;
    }

    /// <summary>A blow that goes this way is seen where it came from, at both sides if it has none, and all around who is `weak`.</summary>
    public void ShowDamageBg(EnumList.DIR way = EnumList.DIR.None, bool weak = false)
    {
        go_Hurt[0].On = !weak && way != EnumList.DIR.Left;
        go_Hurt[1].On = !weak && way != EnumList.DIR.Right;
        go_Hurt[2].On = weak;
        go_img_DamageBg.Replay();
    }

    public void OnHpShake() => OnShake(tm_img_Hp, ShakePower, ShakeSeconds);
    public void OnBulletShake() => OnShake(tm_img_Gun, ShakePower, ShakeSeconds);
    public void OnShake(SceneObject _target, float _value, float _time) => OnShake(_target, _value, _time, false);

    /// <summary>One thing shakes at a time; only with `_overLap` a second one takes its place.</summary>
    public void OnShake(SceneObject _target, float _value, float _time, bool _overLap)
    {
        if (!shake.bCameraShake || _overLap) shake.OnCameraShake(_value, _time, true, _target);
    }

    /// <summary>Stage missions count like the groups that they belong to.</summary>
    public void SetGoodsType(int _n)
    {
        int shown = _n is 2 or 3 ? _n - 2 : _n;
        ShowOnly(go_GoodsType, shown);
        if (go_GoodsType.Length > 0) go_GoodsType[0].Parent!.On = shown < go_GoodsType.Length;
    }

    public void ui_MoneyUpdate(int _n) => Label_MoneyCount.Text = Num.Grouped(_n);
    public void ui_StoneRedUpdate(int _n) => Label_StoneRed.Text = Num.Grouped(_n);
    public void ui_CashUpdate(int _n) => Label_CashCount.Text = Num.Grouped(_n);

    [Agreed]
    public bool BtnPauseActive
    {
        get => go_btn_Pause.On;
        set => go_btn_Pause.On = value;
    }

    public void btn_Pause()
    {
        if (Manager.Instance.sc_InGamePause) Manager.Instance.sc_InGamePause.btn_Open_Game();
    }

    /// <summary>The two badges of the bag are never shown together.</summary>
    public void ui_BagFull_Active(bool _state)
    {
        if (_state)
        {
            go_ui_Bag_ItemGet.On = false;
            if (!go_ui_BagFull.On) ui_Ani_Bag_Full();
        }
        go_ui_BagFull.On = _state;
    }

    public void ui_BagItemGet_Active(bool _state)
    {
        if (_state)
        {
            go_ui_BagFull.On = false;
            if (!go_ui_Bag_ItemGet.On) ui_Ani_Bag_ItemGet();
        }
        go_ui_Bag_ItemGet.On = _state;
    }

    public void ui_Ani_Bag_Full() => sc_ui_Shake_Bag.OnShake();

    public void ui_Ani_Bag_ItemGet()
    {
        if (sc_Ani_Bag) sc_Ani_Bag.Play("action01");
    }

    public void ui_Card_Update()
    {
        int factor = Manager.Instance.ItemDropMul;
        go_CardRoot.On = factor > 0;
        ShowOnly(go_Card, factor == 4 ? 1 : 0);
    }

    /// <summary>A new stage: until it is set up, its name stands alone.</summary>
    public void OnFade_OutandIn(int _lv, int _stage)
    {
        go_Status.On = false;
        sc_ui_Screen_FadeInOut.OnFade_OutandIn(_lv, _stage);
    }

    public void Show_Fade_OutandIn() => sc_ui_Screen_FadeInOut.Show_Fade_OutandIn();
    public void Hide_Fade_OutandIn() => sc_ui_Screen_FadeInOut.Hide_Fade_OutandIn();

    static void ShowOnly(SceneObject[] list, int n)
    {
        for (int i = 0; i < list.Length; i++) list[i].On = i == n;
    }
}
