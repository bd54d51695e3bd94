using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets somebody in a cutscene speak in pictures, one bubble after the other.</summary>
public sealed class ct_ShowSpeechBubble : Component
{
    public Camera? gameCamera, uiCamera;
    /// <summary>Holds the bubbles on the interface: the menu's own place for them unless told otherwise.</summary>
    public SceneObject? tm_Ui;
    /// <summary>Whose head they follow.</summary>
    public SceneObject tm_ui_Attach = null!;
    public st_ShowSpeechBubbleInfo[] Info = [];
    [NotAuthored] public SceneObject? go_SpeechBubble;
    [NotAuthored] public float PlayTime;
    [NotAuthored] public int ShowNum;

    public override void Shown()
    {
        Remove();
        PlayTime = 0;
        ShowNum = 0;
    }

    public override void Step()
    {
        PlayTime += Clock.Delta;
        if (ShowNum >= Info.Length || PlayTime <= Info[ShowNum].ShowTime) return;
        PlayTime = 0;
        Show(Info[ShowNum++]);
    }

    void Show(st_ShowSpeechBubbleInfo info)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        Remove();
        if (!tm_Ui) tm_Ui = Manager.Instance.sc_Menu ? Manager.Instance.sc_Menu.tm_ct_Ui : null;
        if (!tm_Ui || Content.Template($"templates/icons/Icon_SpeechBubble{(int)info.Type}") is not { } template) return;
        go_SpeechBubble = template.Copy(tm_Ui);
        var bubble = go_SpeechBubble.Get<SpeechBubble>()!;
        bubble.SetCamera_Init(gameCamera, uiCamera);
        bubble.Show(info.Dir, info.Talk, tm_ui_Attach, info.Hegiht);
    }

    void Remove()
    {
        if (go_SpeechBubble) go_SpeechBubble.Destroy();
        go_SpeechBubble = null;
    }
}
