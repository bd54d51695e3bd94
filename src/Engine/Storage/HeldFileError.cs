namespace Nightward.Engine;

/// <summary>Another program holds a file that was to be replaced: on Windows a virus scanner does, for some milliseconds.</summary>
sealed class HeldFileError(string path, Exception refusal) : IOException($"another program holds {path}", refusal);
