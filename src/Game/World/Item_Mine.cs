/*
 * Adds the settings of a laid mine and the scene parts it uses to what TriggerBase brings.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A mine that the gunner laid.
public sealed partial class Item_Mine : TriggerBase
{
    public float AttackDist = 1;
    public int BoomCount = 1;
    public string Fx_Boom = "";
    /// <summary>
    /// Either may be null, so test before use.
    /// </summary>
    public SceneObject? go_MeshUi, go_Fx;
    public TweenTurn? sc_TweenRotation;

    public void ShowMine(Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _startPos) => throw new NotImplementedException();
    public void OnBoom() => throw new NotImplementedException();
}
