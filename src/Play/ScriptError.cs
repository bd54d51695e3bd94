namespace Nightward.Play;

/// <summary>A scripted session didn't go as written.</summary>
sealed class ScriptError(string file, int line, string reason) : Exception($"{file}:{line}: {reason}");
