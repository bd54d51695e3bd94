using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Picks the card that multiplies a stage's drops. Whoever starts or clears the stage
/// takes it. Every array has the x3 card first, then the x5 card.</summary>
public sealed class CardMul_View : Component
{
    const int NoCard = -1, TextDrops = 94;

    static readonly (BASEINFOTYPE Counter, int Factor)[] cards = [(BASEINFOTYPE.CardMul2, Info.Card_Mul_0), (BASEINFOTYPE.CardMul3, Info.Card_Mul_1)];
    static readonly Color Color_Select = Info.GetColor(0, 255, 213), Color_None = Color.White, lackColor = Info.GetColor(191, 191, 191);

    public SceneObject[] go_Card = null!;
    public Sprite[] CardBg = null!, CardBtnBg = null!;
    public Label[] Label_CardCount = null!, Label_CardInfo = null!, Label_Cm = null!;
    [NotAuthored] public int SelectNum = NoCard;
    [NotAuthored] public int[] CardCount = new int[2];
    public ui_Shake[] Shake_Card = null!;
    public SceneObject[] go_fx_CountMinus = null!;
    /// <summary>Two in one place: why no card can be chosen, else whether one shall be.</summary>
    public SceneObject go_Alarm_Boss = null!, go_Question = null!;
    public SceneObject[] go_Alarm_Card = null!;
    /// <summary>Shown while a card is chosen.</summary>
    public SceneObject go_btn_CardStart = null!;

    static Manager Game => Manager.Instance;
    static Menu sc_Menu => Game.Menu;

    public override void Shown() => Init();

    public void Init()
    {
        SelectNum = NoCard;
        ui_CardColor_Update();
        ui_CardCount_Update();
        fx_CountMinus(NoCard);
        string drops = SystemText(TextDrops);
        for (int i = 0; i < cards.Length; i++) Label_CardInfo[i].Text = $"{drops} X{cards[i].Factor + 1}";
        go_Alarm_Boss.On = false;
        go_Question.On = true;
    }

    public void ui_CardCount_Update()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            CardCount[i] = Math.Max(Game.GetBaseInfo(cards[i].Counter), 0);
            Label_CardCount[i].Text = Num.Text(CardCount[i]);
        }
    }

    public void ui_CardColor_Update()
    {
        go_btn_CardStart.On = SelectNum != NoCard;
        go_Question.On = SelectNum == NoCard;
        for (int i = 0; i < cards.Length; i++)
        {
            bool owned = Game.GetBaseInfo(cards[i].Counter) > 0;
            Color tint = owned ? Color_None : lackColor;
            CardBg[i].Tint = CardBtnBg[i].Tint = i == SelectNum ? Color_Select : tint;
            Label_CardCount[i].Tint = Label_CardInfo[i].Tint = Label_Cm[i].Tint = tint;
            go_Alarm_Card[i].On = owned;
        }
    }

    public void fx_CountMinus(int _num) => Info.SceneObjectArray_Active(_num, go_fx_CountMinus);

    public void btn_Select(SceneObject _go)
    {
        if (sc_Menu.GetMeshStage(Game.GetCurrentStageNum(), Game.GetGroupNum()) is { Boss: true })
        {
            go_Alarm_Boss.On = true;
            go_Question.On = false;
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        int card = Info.GetSceneObjectNametoNum(_go.Name);
        go_Card[card].Replay();
        if (card == SelectNum) (SelectNum, Game.ItemDropMul) = (NoCard, 0);
        else if (CardCount[card] < 1) Shake_Card[card].OnShake();
        else (SelectNum, Game.ItemDropMul) = (card, cards[card].Factor);
        ui_CardColor_Update();
    }

    public void btn_Start()
    {
        if (SelectNum != NoCard)
        {
            // the window goes at once, and would take the effect along
            go_fx_CountMinus[SelectNum].SetParent(sc_Menu.go_UiRoot);
            fx_CountMinus(SelectNum);
        }
        Object.On = false;
        sc_Menu.OnGamePlay();
    }
}
