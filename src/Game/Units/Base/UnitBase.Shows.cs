using System.Runtime.CompilerServices;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The unit's own table of shows, by name, and how it plays them.</summary>
public abstract partial class UnitBase
{
    /// <summary>Units without shows of their own share the dictionary of their table.</summary>
    static readonly ConditionalWeakTable<Info_ShowConnect, Dictionary<string, Info_ShowInfo>> plainTables = [];

    public void ShowList_Init()
    {
        if (bShowInit) return;
        bShowInit = true;
        if (sc_ShowPlay) ShowList = ShowConnect is { } table && Virtual_ShowName_List.Count == 0 ? plainTables.GetValue(table, GetDic) : GetDic(ShowConnect);
        else Log.Error("ShowPlay Null");
    }

    public Dictionary<string, Info_ShowInfo> GetDic(Info_ShowConnect? _connect)
    {
        var shows = new Dictionary<string, Info_ShowInfo>();
        for (int i = 0; i < _connect?.ConnectName.Count; i++)
        {
            if (_connect.ShowFile[i] is not { } show) continue;
            int own = GetConnect_VirtualShow(_connect.ConnectName[i]);
            shows[_connect.ConnectName[i]] = own >= 0 ? Virtual_Show_List[own] : show;
        }
        for (int i = 0; i < Virtual_ShowName_List.Count; i++)
            if (!shows.ContainsKey(Virtual_ShowName_List[i])) shows[Virtual_ShowName_List[i]] = Virtual_Show_List[i];
        return shows;
    }

    public int GetConnect_VirtualShow(string _name) => Virtual_ShowName_List.IndexOf(_name);

    public bool GetShowListContainsKey(string _name) => ShowList.ContainsKey(_name);

    public float GetShowLength(string _name) => ShowList[_name].Length;

    /// <summary>A show that is already playing goes on unless it is to start again.</summary>
    public void OnShowPlay(string _name, bool _reStart)
    {
        bNextPlayShow = false;
        ShowList_Init();
        if (!ShowList.TryGetValue(_name, out var show))
        {
            Log.Error("Show Null : " + _name);
            return;
        }
        if (_reStart) sc_ShowPlay!.ShowStop(false);
        sc_ShowPlay!.OnShowPlay(show);
    }

    public void OnShowPlay(Info_ShowInfo? _info_Show)
    {
        bNextPlayShow = false;
        // its last show is what gives a zombie back to its pool
        if (Type == EnumList.UNITTYPE.Zombie && MainState == EnumList.UNITACTION.death) return;
        if (sc_ShowPlay) sc_ShowPlay.OnShowPlay(_info_Show);
    }

    /// <summary>Any other show that is asked for meanwhile takes its place.</summary>
    public void OnShowPlay(Info_ShowInfo _info_Show, float _delay)
    {
        bNextPlayShow = true;
        NextPlayShow = _info_Show;
        Later(_delay, NextShowPlay);
    }

    public void NextShowPlay()
    {
        if (bNextPlayShow && NextPlayShow != null) OnShowPlay(NextPlayShow);
    }

    public void Show_Clear()
    {
        if (sc_ShowPlay) sc_ShowPlay.ShowData = null;
        NextPlayShow = DownShow = null;
    }

    /// <summary>The show of the next landing after a knock-down.</summary>
    public void SetDownShow(Info_ShowInfo? _show)
    {
        bDownShow = true;
        DownShow = _show;
    }

    public void SetDownShow(string _showName)
    {
        if (!ShowList.TryGetValue(_showName, out var show)) Log.Error("ShowList Null : " + _showName);
        SetDownShow(show);
    }
}
