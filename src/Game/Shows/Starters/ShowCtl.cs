using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Starts a show with the scene, or when somebody first stands in an area.</summary>
public sealed class ShowCtl : Component
{
    public enum TYPE { Start, Coll }

    public TYPE Type = TYPE.Coll;
    public Box? CollBox;
    public SceneObject? tm_Target;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Info_Show;
    [NotAuthored] public Vector2 v2_AreaStartPos, v2_AreaEndPos;

    bool entered;

    public override void Started()
    {
        if (!sc_ShowPlay) sc_ShowPlay = Get<ShowPlay>();
        if (Type == TYPE.Start) OnStartShow();
        Area_Init();
    }

    public override void Step() => Coll_Check();

    /// <summary>A show that is already playing goes on.</summary>
    public void OnStartShow()
    {
        if (Info_Show != null && sc_ShowPlay) sc_ShowPlay.OnShowPlay(Info_Show);
    }

    public void Area_Init()
    {
        if (Type != TYPE.Coll || !CollBox) return;
        Vector3 middle = Object.Position + CollBox.Center, half = CollBox.Size / 2;
        v2_AreaStartPos = new(middle.X - half.X, middle.Y - half.Y);
        v2_AreaEndPos = new(middle.X + half.X, middle.Y + half.Y);
    }

    public void Coll_Check()
    {
        if (Type != TYPE.Coll || entered || !tm_Target) return;
        Vector3 place = tm_Target.Position;
        entered = Info.GetBoxColl(v2_AreaStartPos, v2_AreaEndPos, new(place.X, place.Y));
        if (entered) OnStartShow();
    }
}
