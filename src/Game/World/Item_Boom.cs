/*
 * Keeps the speeds, reach and effect name of a bomb, and offers ShowGrenade as a short form of
 * ShowBoom.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A thrown bomb.
public sealed partial class Item_Boom : Component
{
    public float MoveSpeed = 5, DownSpeed = 5;
    public string fx_Boom = "";
    public float AttackDist = 2;

    public void ShowBoom(EnumList.DIR _dir, Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _pos, bool _collBoom) => throw new NotImplementedException();
    /// <summary>
    /// Passes power and place on unchanged, with no direction and _collBoom false.
    /// </summary>
    public void ShowGrenade(Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _pos) => ShowBoom(EnumList.DIR.None, _powerMin, _powerMax, _pos, false);
    public void OnBoom() => throw new NotImplementedException();
}
