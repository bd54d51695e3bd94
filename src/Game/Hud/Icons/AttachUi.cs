using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// An interface element that stands at a point of the stage.
public partial class AttachUi : Component
{
    public EnumList.FOLLOWTYPE Type;
    public Camera? gameCamera, uiCamera;
    public SceneObject? Tm_Target;
    public Vector3 Pos_Target, Pos_Offset;
    [NotAuthored] public Vector3 AttachPos;
    [NotAuthored] public SceneObject? go_Target;
    public float Uiheight;

    public SceneObject Tm => Object;

    public void SetTarget(SceneObject tm, float sizeY)
    {
        Type = EnumList.FOLLOWTYPE.Target;
        Tm_Target = go_Target = tm;
        Uiheight = sizeY;
    }

    public void SetPos(Vector3 pos) { }
    public void SetPos_Ui(Vector3 pos) { }
    public void SetActive(bool state) => Object.On = state;
    public bool GetActive() => Object.On;
    public void SetCamera_Init(Camera gameCamera, Camera uiCamera) => (this.gameCamera, this.uiCamera) = (gameCamera, uiCamera);
    public void TransformAttach(SceneObject tm, Vector3 attachPos) { }
    public Vector3 GetAttacPos(Vector3 attachPos) => throw new NotImplementedException();
    public void SetVisible(bool state) { }
}
