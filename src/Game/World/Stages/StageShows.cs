using System.Collections;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the shows and event lists of a stage and of its units can bring about, however deep one names the other.</summary>
sealed class StageShows
{
    readonly HashSet<object> seen = [];

    /// <summary>Story event keys that get switched on.</summary>
    internal readonly HashSet<int> Keys = [];

    /// <summary>The hits that each prize of the timing game asks for.</summary>
    internal readonly List<int> Prizes = [];

    /// <summary>A human gives his star away.</summary>
    internal bool HandsOver;

    internal StageShows(SceneObject root)
    {
        var parts = new List<Component>();
        root.AllBelow(parts);
        foreach (var part in parts) Read(part);
    }

    void Read(object holder)
    {
        if (!seen.Add(holder)) return;
        Note(holder);
        foreach (var field in holder.GetType().GetFields())
        {
            object? value = field.IsStatic ? null : field.GetValue(holder);
            foreach (object? one in value as IList ?? new[] { value })
                if (one is DataAsset or ShowStep) Read(one);
        }
    }

    void Note(object holder)
    {
        switch (holder)
        {
            case ShowData_EventKey { EventKey: SHOWEVENTKEY.SetEventKey, Value2: > 0 } step:
                Keys.Add(step.Value1);
                break;
            case ShowData_EventKey { EventKey: SHOWEVENTKEY.Tuto, Value1: (int)TUTOLIST.Hammer }:
                Keys.Add(Tuto.HammerKey);
                break;
            case ShowData_EventKey { EventKey: SHOWEVENTKEY.MiniGame_Timing_Reward, Value1: (int)MiniGame_Timing.REWARD.GreenStar } step:
                Prizes.Add(step.Value2);
                break;
            case ShowData_NpcEventKey { EventKey: SHOWNPCEVENTKEY.Npc_StarAction, Value: 1 }:
                HandsOver = true;
                break;
            case Opening { Over: { } over }:
                Keys.Add(over.EventKeyNum);
                break;
            case IngameEventList list:
                if (list.EventList.Contains(EVENTLIST.ItemKey_Heal)) Keys.Add(Manager.HealKey);
                if (list.EventList.Contains(EVENTLIST.ItemKey_Electric)) Keys.Add(Manager.ElectricKey);
                if (list.EventList.Contains(EVENTLIST.ItemKey_Key)) Keys.Add(Manager.KeyKey);
                break;
        }
    }
}
