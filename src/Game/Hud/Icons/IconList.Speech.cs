using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The speech bubbles: a free one for each line, or else the first.</summary>
public sealed partial class IconList
{
    public int ShowSpeech(int speechNum, int floorNum, SceneObject tm, float sizeY, float lifeTime) =>
        ShowSpeech(Color.White, speechNum, floorNum, tm, 1, sizeY, lifeTime);

    /// <summary>Over somebody on a floor above the gunner the bubble stands lower, where it can still be seen; floor -1 asks for none of that.</summary>
    public int ShowSpeech(Color color, int speechNum, int floorNum, SceneObject tm, float speechSize, float sizeY, float lifeTime)
    {
        bool above = floorNum >= 0 && Manager.Instance.GetPlayerFloorNum() < floorNum;
        int n = GetSpeechNext();
        if (n < 0) return n;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        sc_SpeechBubble_List[n].Show_Speech(color, above ? EnumList.DIR.Down : EnumList.DIR.Up, speechNum, tm, speechSize, above ? 0 : sizeY);
        sc_SpeechBubble_List[n].SetLifeTime(lifeTime);
        return n;
    }

    public void ShowIconSpeechBubble_Ui(EnumList.SPEECHBUBBLETYPE type, EnumList.TALK talk, EnumList.DIR bubbleDir, Vector3 pos, float lifeTime)
    {
        int n = GetSpeechNext();
        if (n >= 0) sc_SpeechBubble_List[n].Show_Ui(bubbleDir, talk, pos);
    }

    /// <summary>A face has one bubble: its next line takes the place of the last.</summary>
    public void ShowSpeech_Ui(int speechNum, Sprite face)
    {
        int n = sc_SpeechBubble_List.FindIndex(bubble => bubble.GetActive() && bubble.Face == face);
        if (n < 0) n = GetSpeechNext();
        if (n < 0) return;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        sc_SpeechBubble_List[n].ShowSpeech_Ui(speechNum, face);
    }

    /// <summary>Shows nothing.</summary>
    public void ShowIconSpeechBubble(EnumList.SPEECHBUBBLETYPE type, EnumList.TALK talk, int floorNum, SceneObject tm, float sizeY) { }

    public void HideSpeech(int num)
    {
        if (num >= 0 && num < sc_SpeechBubble_List.Count) sc_SpeechBubble_List[num].SetActive(false);
    }

    public void HideSpeech_All()
    {
        foreach (var bubble in sc_SpeechBubble_List) bubble.SetActive(false);
    }

    int GetSpeechNext()
    {
        int free = sc_SpeechBubble_List.FindIndex(bubble => !bubble.GetActive());
        return free >= 0 || sc_SpeechBubble_List.Count == 0 ? free : 0;
    }
}
