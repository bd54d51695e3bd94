using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Lets who walks in say a line, once.</summary>
public sealed partial class Trigger_SpeechBubble : Component
{
    const float Seconds = 3;

    public UNITTYPE Type;
    /// <summary>Row of the table of talk.</summary>
    public int TalkNum;
    /// <summary>The line is about the rare star, which missions don't have.</summary>
    public bool OfRareStar;
    /// <summary>The bubble hangs on the child of this name.</summary>
    public bool FindTm;
    public string FindTm_Name = "";
    public BIP Bone = BIP.Pivot;
    public float OffsetY = 0.5f;
    public Vector2 StartPos, EndPos;

    public override void Shown()
    {
        if (Get<Box>() is { } box) Info.GetAreaPos(box, Object, out StartPos, out EndPos);
    }

    public override void FixedStep()
    {
        var manager = Manager.Instance;
        if (OfRareStar && manager.StageMission) return;
        switch (Type)
        {
            case UNITTYPE.Player:
                if (!manager.sc_Player || !IsIn(manager.sc_Player)) return;
                if (Named(manager.sc_Player) is { } point) Say(manager.sc_Player, point);
                else if (manager.Icons != null) manager.sc_Player.ShowSpeech(TalkNum, OffsetY, Seconds);
                Object.On = false;
                break;
            case UNITTYPE.Npc:
                // a line is written for a human of the stage, not for the companion who happens to be called there
                for (int i = 0; i < manager.GetNpcCount(NPCTYPE.Human); i++)
                    if (manager.GetNpc(NPCTYPE.Human, i) is { SkillNpc: false } human) Hear(human);
                break;
            case UNITTYPE.Zombie:
                for (int i = 0; i < manager.GetZombieCount(); i++) Hear(manager.GetZombie(i));
                break;
        }
    }

    bool IsIn(UnitBase unit) => Info.GetBoxColl(StartPos, EndPos, new Vector2(unit.Tm.Position.X, unit.Tm.Position.Y));

    void Hear(UnitBase unit)
    {
        if (!IsIn(unit)) return;
        var at = Named(unit);
        if (!at && Bone is not (BIP.Pivot or BIP.World)) at = unit.GetTm(Bone);
        Say(unit, at ? at : unit.Tm);
        Object.On = false;
    }

    SceneObject? Named(UnitBase unit) => FindTm && FindTm_Name.Length > 1 ? Info.GetFindTm(FindTm_Name, unit.Tm) : null;

    void Say(UnitBase unit, SceneObject point) => Manager.Instance.Icons?.ShowSpeech(TalkNum, unit.FloorNum, point, OffsetY, Seconds);
}
