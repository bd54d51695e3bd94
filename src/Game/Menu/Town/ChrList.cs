using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The dressed models of the characters. There is one.</summary>
public sealed partial class ChrList : Component
{
    public UnitPlayer[] sc_UnitPlayerList = [];

    /// <summary>Shows one of them and hides the others; -1 hides all.</summary>
    public void NoPlayChr_Hide(int _chrNum)
    {
        for (int i = 0; i < sc_UnitPlayerList.Length; i++) sc_UnitPlayerList[i].Object.On = i == _chrNum;
    }

    public void AllShow()
    {
        foreach (UnitPlayer model in sc_UnitPlayerList) model.Object.On = true;
    }

    public void AllShow(Vector3[] _pos)
    {
        AllShow();
        for (int i = 0; i < _pos.Length; i++) sc_UnitPlayerList[i].Object.Position = _pos[i];
    }

    [Agreed]
    public void ShowChr(int _chrNum, Vector3 _pos)
    {
        NoPlayChr_Hide(_chrNum);
        sc_UnitPlayerList[_chrNum].Object.Position = _pos;
    }
}
