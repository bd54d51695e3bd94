/*
 * Show places the group, arms its icons and then turns their carriers on; from there each
 * MoveMoney flies and pays by itself.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Reward icons that fly together.</summary>
public sealed partial class MoveMoneyCtl : Component
{
    public List<MoveMoney> sc_ui_MoveMoneyList = [];

    public void Show(Vector3 _startPos, SceneObject _tmEnd, Delegate_Void _deathEvent)
    {
        Object.On = true;
        Object.Position = _startPos;
        // _deathEvent goes to each icon, so with five icons one Show can call it five times.
        foreach (var icon in sc_ui_MoveMoneyList) icon.SetMove(1, _tmEnd, _deathEvent);
        foreach (var icon in sc_ui_MoveMoneyList)
            if (icon.tm_Parent is { } carrier) carrier.On = true;
    }

    public void Hide()
    {
        foreach (var icon in sc_ui_MoveMoneyList) icon.Hide();
    }
}
