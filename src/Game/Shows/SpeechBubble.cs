using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A bubble of talk or a picture over a speaker.
public sealed partial class SpeechBubble : AttachUi
{
    public Sprite Img_SpeechBubbleBg = null!;
    public Label Label_Speech = null!;
    public SceneObject[] go_Img = [], go_img_Arrow = [];
    public SceneObject Tm_Pos = null!;
    [NotAuthored] public float ShowTime;

    public void Show(EnumList.DIR dir, EnumList.TALK talk, SceneObject tm, float sizeY) { }
    public void Show(EnumList.DIR dir, EnumList.TALK talk, Vector3 pos) { }
    public void Show_Ui(EnumList.DIR dir, EnumList.TALK talk, Vector3 pos) { }
    public void Show_Speech(Color color, EnumList.DIR dir, int speechNum, SceneObject tm, float speechSize, float sizeY) { }
    public void ShowSpeech(EnumList.DIR dir, int speechNum) { }
    public void Init(EnumList.DIR dir, EnumList.TALK talk) { }
    /// Lasts at most three seconds.
    public void SetLifeTime(float time) => ShowTime = Math.Max(3 - time, 0);
}
