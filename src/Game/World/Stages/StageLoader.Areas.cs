using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Areas that units walk into, and what listens to story event keys.</summary>
sealed partial class StageLoader
{
    /// <summary>So near a lever a blow strikes it, whichever way he faces.</summary>
    const float BlowReach = 0.3f;

    EventKey_Check Await(StageLine line, string key)
    {
        var awaited = Key(line, key);
        marks.Awaited.Add((line, key, awaited.EventKeyNum));
        return awaited;
    }

    void KeyArea(StageLine line)
    {
        var (area, box) = Area<Trigger_EventKey>(line);
        area.Coll_TriggerArea = box;
        area.Type = EnumList.TRIGGERITEMKEY.KeyNum;
        (area.EventKeyNum, area.EventKeyValue) = KeyList(line);
        if (area.EventKeyNum.Length == 0) throw line.Error("key needs keys=, what it sets");
        if (line.Take("look") is { } look) PutKey(line, look, area);
        Fill(line, area, ("who", "UnitType"));
        Sets(area, area.UnitType);
    }

    void EventArea(StageLine line)
    {
        var (area, box) = Area<Trigger_IngameEventKey>(line);
        area.Coll_TriggerArea = box;
        Fill(line, area, ("who", "Type"), ("list", "info_Evenet"));
        if (area.info_Evenet is null) throw line.Error("event needs list=, what happens");
    }

    void ShowArea(StageLine line)
    {
        // one that sleeps with its part of the stage plays anew when the gunner comes back from afar
        bool again = line.Flag("again"), once = line.Flag("once");
        var (area, box) = Area<Trigger_PutShow>(line, once);
        area.Coll_TriggerArea = box;
        area.Oneshot = !again;
        (area.EventKeyNum, area.EventKeyValue) = KeyList(line);
        if (line.Take("lesson") is { } step) Authored.Set(area.Object.Add<Lesson>(), nameof(Lesson.Tuto), step, Find);
        if (line.Take("by") is { } player)
        {
            area.ShowPlay = EnumList.TARGETTPYE.My;
            if (player == "self") area.sc_ShowPlay = area.Object.Add<ShowPlay>();
            else later.Add((line, () => Authored.Set(area, "sc_ShowPlay", player, Find)));
        }
        Fill(line, area, ("who", "UnitType"), ("show", "Show"));
        Sets(area, area.UnitType);
        if (again && area.UnitType == EnumList.UNITTYPE.Player) throw line.Error("a show for the gunner plays once: it would start anew in every frame");
    }

    void Say(StageLine line)
    {
        var (area, _) = Area<Trigger_SpeechBubble>(line);
        // where the gunner's bubbles hang too: over the feet they would hide the face
        area.Bone = EnumList.BIP.Head;
        if (line.Take("off") is { } key) area.Object.Add<EventKey_Hide>().EventKey = Await(line, key);
        int inHell = (int)line.Take("hell", 0);
        area.OfRareStar = line.Flag("rare");
        Fill(line, area, ("who", "Type"), ("talk", "TalkNum"));
        if (area.Type == EnumList.UNITTYPE.Zombie)
            throw line.Error("nobody hears this: a zombie is shot before it gets here. Let an ambush say it as it wakes, with a show such as wake/queue");
        if (area.TalkNum == 0) throw line.Error("say needs talk=, the number of a line of talk");
        foreach (int talk in new[] { area.TalkNum, inHell })
            if (talk != 0 && AuthoredTexts.Find(Text_Localization.TYPE.Talk, talk) is null) throw line.Error($"content/charts/Talk.csv has no row {talk}");
        if (Plan.Hell && inHell != 0) area.TalkNum = inHell;
    }

    void Hazard(StageLine line) => Hurt(line, Area<Trigger_Damage>(line));

    /// <summary>What comes out and sinks back are the parts named "Moving" of its look.</summary>
    void HazardCycle(StageLine line)
    {
        var (area, box) = Area<Trigger_Damage_Time>(line);
        var clips = area.Object.Add<ClipPlayer>();
        clips.Clips = "works";
        area.sc_ShowPlay = area.Object.Add<ShowPlay>();
        (area.sc_ShowPlay.AnimationType, area.sc_ShowPlay.Ani_Legacy) = (ShowPlay.ANITYPE.Legacy, clips);
        area.show_Play = Content.Asset<Info_ShowInfo>("shows/things/trap_out");
        area.show_Hide = Content.Asset<Info_ShowInfo>("shows/things/trap_in");
        Hurt(line, (area, box));
        var moving = new List<SceneObject>();
        for (int i = 0; i < area.Object.ChildCount; i++)
            if (area.Object.Child(i).Find("Moving") is { } part) moving.Add(part);
        var together = Anchor(area.Object, "Moving", 0, 0);
        together.On = false;
        foreach (var part in moving) part.SetParent(together);
    }

    void Hurt(StageLine line, (Trigger_Damage Area, Box Box) hazard)
    {
        hazard.Area.Coll_DamageArea = hazard.Box;
        string? look = line.Take("look");
        (hazard.Area.DamageTime, hazard.Area.DamagePercent) = (1, 8);
        if (line.Take("off") is { } key)
        {
            hazard.Area.EventKey_Hide = true;
            hazard.Area.EventKeyNum = Await(line, key).EventKeyNum;
        }
        Fill(line, hazard.Area, ("kind", "Type"), ("who", "TargetType"), ("percent", "DamagePercent"), ("every", "DamageTime"), ("fx", "Fx_DamageName"),
            ("on", "PlayTime"), ("show", "show_Play"), ("hide", "show_Hide"));
        if (hazard.Area.Type is EnumList.DAMAGETYPE.Oneshot or EnumList.DAMAGETYPE.Electric)
            throw line.Error($"a hazard needs kind=: {string.Join(", ", Enum.GetValues<EnumList.DAMAGETYPE>().Where(type => type >= EnumList.DAMAGETYPE.Poison))}");
        if (hazard.Area.DamagePercent > 100) line.Doubt($"{hazard.Area.DamagePercent} percent are more than his health");
        if (hazard.Area.Fx_DamageName != "") KnownEffect(line, hazard.Area.Fx_DamageName);
        look ??= hazard.Area.Type switch
        {
            EnumList.DAMAGETYPE.Trap_Spine => "Spikes",
            EnumList.DAMAGETYPE.Trap_Bug => "Bugs",
            EnumList.DAMAGETYPE.Trap_Sticky => "Tar",
            EnumList.DAMAGETYPE.Poison => hazard.Area is Trigger_Damage_Time ? "Gas" : "Poison",
            _ => ""
        };
        if (look == "")
        {
            line.Doubt($"{hazard.Area.Type} would look like poison: write look=, a thing of content/{Things}, or give it one in StageLoader.Hurt");
            look = "Poison";
        }
        Row(line, look, hazard.Area.Object, hazard.Box.Size.X);
    }

    void Water(StageLine line)
    {
        var (area, box) = Area<Trigger_Fx>(line, true);
        area.Coll_DamageArea = box;
        area.Fx_AreaIn = true;
        area.Fx_InName = "fx_WaterIn_01";
        // key 0 is on whenever some part of the game forgets to name one
        area.EventKeyNum = line.Take("off") is { } key ? Await(line, key).EventKeyNum : Info.EventKeyCount - 1;
        if (line.Take("look") is { } look) Row(line, look, area.Object, box.Size.X);
        else Row(line, "Pool", area.Object, box.Size.X, box.Size.X);
        area.FxMoveList = Ripples(area.Object, "Move");
        area.FxIdleList = Ripples(area.Object, "Idle");
        Fill(line, area);
    }

    /// <summary>One for the gunner and five for zombies.</summary>
    static Hide[] Ripples(SceneObject water, string name)
    {
        var ripples = new Hide[6];
        for (int i = 0; i < ripples.Length; i++)
        {
            var o = Anchor(water, $"{name}@{i}", 0, 0);
            o.On = false;
            var effect = o.Add<Effect>();
            effect.Recipe = "fx_WaterIng_01";
            effect.HideAtEnd = false;
            ripples[i] = o.Add<Hide>();
            (ripples[i].bTime, ripples[i].bStart, ripples[i].HideTime) = (true, false, 0.7f);
        }
        return ripples;
    }

    /// <summary>A hint over a place, or over what is named.</summary>
    void Icon(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var o = Put(line, "Obj_AttachUi", x, y);
        var icon = o.Add<Obj_AttachUi>();
        icon.tm_Ui_IconPos = Anchor(o, "tm_Ui_IconPos", 0, 0.8f);
        var names = line.Take("keys")?.Split(',') ?? [];
        icon.Key = names.Select(k => Await(line, k).EventKeyNum).ToArray();
        icon.Type = icon.Key.Length switch { 0 => Obj_AttachUi.TYPE.Always, 1 => Obj_AttachUi.TYPE.EventKey, _ => Obj_AttachUi.TYPE.EventKeyChange };
        if (line.Peek("icon") == nameof(IconList.TYPE.Hammer)) icon.Icon_ShowDist = BlowReach;
        Fill(line, icon, ("icon", "IconType"), ("near", "Icon_ShowDist"));
        if (icon.IconType.Length < Math.Max(icon.Key.Length, 1)) throw line.Error("icon needs icon=, one for each key");
    }

    SceneObject Named(StageLine line)
    {
        string name = line.Text("the name of a thing");
        return Find(name) is { } thing ? thing : throw line.Error($"no thing named \"{name}\"");
    }

    /// <summary>Plays shows on a thing, or without one, when a key changes: "keyshow thing key=gate
    /// on=… off=…". With "near" only while the gunner stands by.</summary>
    void KeyShow(StageLine line)
    {
        bool near = line.Flag("near");
        var o = line.More || near ? Named(line) : PutAwake(line, "EventKey_PlayShow", 0, 0);
        // a radio that sleeps with its block would say it all again when he comes back
        if (line.Peek("on")?.StartsWith("talk/", StringComparison.Ordinal) == true) o.SetParent(Root);
        var play = near ? o.Add<EventKey_AttachUi>() : o.Add<EventKey_PlayShow>();
        play.EventKey = Await(line, line.Take("key") ?? throw line.Error("keyshow needs key="));
        play.sc_ShowPlay = o.Get<ShowPlay>() ?? o.Add<ShowPlay>();
        var inHell = Show(line, "hell");
        Fill(line, play, ("on", "True_Show"), ("then", "True_Ing_Show"), ("off", "False_Show"), ("offthen", "False_Ing_Show"));
        if (Plan.Hell && inHell != null) play.True_Show = inHell;
    }

    /// <summary>Takes a thing away when a key is set, or when a door is open.</summary>
    void KeyHide(StageLine line)
    {
        var o = Named(line);
        if (line.Take("door") is { } door)
        {
            var watch = o.Add<Obj_Active_LifeObj>();
            watch.Type = Obj_Active_LifeObj.TYPE.Hp_Zero_Hide;
            Authored.Set(watch, "sc_LifeObj", door, Find);
        }
        else o.Add<EventKey_Hide>().EventKey = Await(line, line.Take("key") ?? throw line.Error("keyhide needs key= or door="));
    }

    /// <summary>Darkness over a room until its key is on: "cover left right height key=lamp high=1.5".
    /// With "on=0.36 off=0" it goes dark while the key is on.</summary>
    void Cover(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y(), high = line.Take("high", 1.5f);
        var cover = Copy<Well_Black_Alpha>(line, line.More ? line.Text("a look") : "Dark", (left + right) / 2, y, right - left > MapCombineCheck.BlockSize);
        cover.Object.LocalScale = new(right - left, high, 1);
        cover.EventKeyNum = Await(line, line.Take("key") ?? throw line.Error("a cover needs key=, what clears it"));
        Fill(line, cover, ("on", "EventKey_TrueValue"), ("off", "EventKey_FalseValue"), ("speed", "ChangeSpeed"));
        // where it only goes dark for a while, he has seen what stands there
        if (cover.EventKey_FalseValue > cover.EventKey_TrueValue) Plan.Dark.Add(cover);
    }

    /// <summary>Things that shows switch together: "set name=lamps of=lamp1,lamp2".</summary>
    void Set(StageLine line)
    {
        bool off = line.Flag("off");
        var o = PutAwake(line, "ObjectGroup", 0, 0);
        o.Add<ShowPlay>();
        var group = o.Add<ObjectGroup>();
        group.StartState = !off;
        Fill(line, group, ("of", "go_List"));
    }
}
