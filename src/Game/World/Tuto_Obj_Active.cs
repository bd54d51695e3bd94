using Nightward.Engine;

namespace Nightward.Game;

/// A hint that shows until its step is done.
public sealed partial class Tuto_Obj_Active : Component
{
    public EnumList.TUTOLIST Tuto = EnumList.TUTOLIST.None;
    public bool Runtime;
}
