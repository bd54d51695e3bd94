namespace Nightward.Engine;

/// <summary>Files that can't be read are kept beside their place: nothing is lost for good.</summary>
static class DamagedFile
{
    public static void KeepAside(string path, Exception error)
    {
        string aside = FreeName(path);
        try { File.Move(path, aside); }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} is damaged and can't be kept aside: {refusal.Message}");
            return;
        }
        Log.Error($"{path} is damaged and was kept as {Path.GetFileName(aside)}: {error.Message}");
    }

    public static void KeepCopy(string path)
    {
        string aside = FreeName(path);
        File.Copy(path, aside);
        Log.Error($"{path} is damaged; a copy was kept as {Path.GetFileName(aside)}");
    }

    static string FreeName(string path)
    {
        string free = path + ".damaged";
        for (int n = 2; File.Exists(free); n++) free = $"{path}.damaged{n}";
        return free;
    }
}
