namespace Nightward.Play;

/// A scripted session didn't go as written.
sealed class ScriptError(string file, int line, string reason) : Exception($"{file}:{line}: {reason}");
