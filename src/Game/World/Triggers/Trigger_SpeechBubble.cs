using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Lets units speak a line.
public sealed partial class Trigger_SpeechBubble : Component
{
    public EnumList.UNITTYPE Type;
    public int TalkNum;
    public bool FindTm;
    public string FindTm_Name = "";
    public EnumList.BIP Bone = EnumList.BIP.Pivot;
    public float OffsetY = 0.5f;
    public Vector2 StartPos, EndPos;
}
