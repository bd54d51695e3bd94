using System.ComponentModel;
using System.Diagnostics;

namespace Nightward.Engine;

/// The system's web browser.
public static class Browser
{
    /// Without a window nothing opens; the log tells what would have.
    public static void Open(string address)
    {
        Log.Info("web page " + address);
        if (!Window.IsOpen || !address.StartsWith("https://", StringComparison.Ordinal)) return;
        try { Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose(); }
        catch (Win32Exception error) { Log.Error($"no browser opened: {error.Message}"); }
    }
}
