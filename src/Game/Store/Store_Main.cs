/*
 * Opening this panel, by either method, ends in a NotImplementedException for the caller.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// The panel that sells cash.
public sealed partial class Store_Main : Component
{
    public void Open(int _impactNum) => throw new NotImplementedException();
    public void OpenGacha() => throw new NotImplementedException();
}
