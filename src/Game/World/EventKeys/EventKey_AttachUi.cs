using Nightward.Engine;

namespace Nightward.Game;

/// A display that a story event key changes.
public sealed partial class EventKey_AttachUi : EventKey_PlayShow
{
    public SceneObject? go_AttachUi;
}
