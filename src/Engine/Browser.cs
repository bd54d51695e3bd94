using System.ComponentModel;
using System.Diagnostics;

namespace Nightward.Engine;

/// <summary>The system's web browser.</summary>
public static class Browser
{
    /// <summary>Without a window nothing opens; the log tells what would have.</summary>
    public static void Open(string address)
    {
        Log.Info("web page " + address);
        if (!Window.IsOpen || !address.StartsWith("https://", StringComparison.Ordinal)) return;
        try { Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose(); }
        catch (Win32Exception error) { Log.Error($"no browser opened: {error.Message}"); }
    }
}
