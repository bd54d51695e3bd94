using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Puts its object, and all below `Tm`, on the effects layer when shown.</summary>
[Agreed]
public sealed class Object_SetLeyer : Component
{
    public enum LAYER { Fx }

    public LAYER Layer;
    public bool Child = true;
    /// <summary>None: the own object.</summary>
    public SceneObject? Tm;

    public override void Shown()
    {
        if (Layer == LAYER.Fx) SetLayer(Info.LayerType_Fx);
    }

    void SetLayer(int layer)
    {
        Object.Layer = layer;
        if (Child) Loop_FindTm(Tm ? Tm : Object, layer);
    }

    static void Loop_FindTm(SceneObject tm, int layer)
    {
        for (int i = 0; i < tm.ChildCount; i++)
        {
            tm.Child(i).Layer = layer;
            Loop_FindTm(tm.Child(i), layer);
        }
    }
}
