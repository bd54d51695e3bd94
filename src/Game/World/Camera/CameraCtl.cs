using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks an area in which a camera should stop or start. The stage's camera doesn't ask for them.</summary>
[Agreed]
public sealed class CameraCtl : Component
{
    public EnumList.CAMERACTL Type;
    [NotAuthored] public Vector2 StartPos, EndPos;

    public override void Shown() => Area_Init();

    public void Area_Init()
    {
        if (Get<Box>() is { } box) Info.GetAreaPos(box, Object, out StartPos, out EndPos);
    }

    public bool GetAreaEnter(Vector2 _pos) => Info.GetBoxColl(StartPos, EndPos, _pos);
}
