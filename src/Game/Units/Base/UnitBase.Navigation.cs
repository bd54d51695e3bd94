/*
 * Leads the unit to a fixed point or a moving object along a route that sc_Navi works out. The
 * OnNavigation methods store the target and get a first route; run_Navigation renews it on a timer
 * and turns its direction into a facing or a jump. bNavi stays set until the route gives no
 * direction or NavigationStop clears it.
 */
using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The way to a target across the floors. The unit's own step walks in its facing.</summary>
public abstract partial class UnitBase
{
    public void OnNavigation(Vector3 _pos)
    {
        bNavi = true;
        // Otherwise run_Navigation would replace the point with the position of an object followed
        // earlier.
        bNavi_Tm_Target = false;
        Navi_TargetPos = _pos;
        sc_Navi?.NavigationCalculator(_pos);
    }

    public void OnNavigation(SceneObject _tm)
    {
        Follow(_tm, _tm.Position);
        sc_Navi?.NavigationCalculator(Navi_TargetPos);
    }

    void Follow(SceneObject target, Vector3 place)
    {
        bNavi = bNavi_Tm_Target = true;
        Tm_Navi_Target = target;
        Navi_TargetPos = place;
    }

    /// <summary>Goes for the gunner or a friendly human, whoever has the shorter way; the gunner when they are even.</summary>
    public void OnNavigation_NearTarget()
    {
        bNavi = bNavi_Tm_Target = true;
        if (sc_Navi == null)
        {
            Log.Error("sc_Navi Null");
            return;
        }
        var manager = Manager.Instance;
        Vector3 place = manager.GetPlayerPos();
        float best = sc_Navi.NavigationCalculator(place);
        UnitBase nearest = manager.Gunner;
        int count = manager.GetNpcCount(NPCTYPE.Human);
        for (int i = 0; i < count; i++)
        {
            var human = manager.GetNpc(NPCTYPE.Human, i);
            if (!human.GetActive()) continue;
            float way = sc_Navi.NavigationCalculator(human.GetPosition());
            // With the gunner at 12, a human at 12 is passed over and one at 9 wins.
            if (way >= best) continue;
            best = way;
            nearest = human;
            place = human.GetPosition();
        }
        Follow(nearest.Tm, place);
        // The loop may leave sc_Navi on the route of a human that lost, so the winner's is
        // calculated again.
        if (count > 0) sc_Navi.NavigationCalculator(place);
    }

    public void NavigationStop() => bNavi = false;

    public bool isNavi() => bNavi && !bDamageMove;

    public void run_Navigation()
    {
        if (!bNavi || sc_Navi == null) return;
        H_naviUpdate += Clock.Delta;
        if (H_naviUpdate > NaviUpdateTime)
        {
            // Once the object is gone, its last stored position stays the target.
            if (bNavi_Tm_Target && Tm_Navi_Target) Navi_TargetPos = Tm_Navi_Target.Position;
            sc_Navi.NavigationCalculator(Navi_TargetPos);
            H_naviUpdate = 0;
        }
        // Checked after the timer, so the route is still renewed during a jump or a fall.
        if (MainState is not (UNITACTION.idle or UNITACTION.run)) return;
        var way = sc_Navi.GetTargetDir();
        switch (way)
        {
            case DIR.None:
                bNavi = false;
                break;
            case DIR.Left or DIR.Right:
                SetDIr(way);
                break;
            case DIR.Up or DIR.LeftUp or DIR.RightUp when Action_Jump:
                OnJump("jump01");
                if (way != DIR.Up) SetDIr(sc_Navi.GetTargetDir());
                break;
        }
    }
}
