namespace Nightward.Service.Tests;

/// <summary>A content folder that a test writes itself.</summary>
sealed class TemporaryContent : IDisposable
{
    public readonly string Folder = Directory.CreateTempSubdirectory("content").FullName;

    public string this[string path]
    {
        set
        {
            string file = Path.Combine(Folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, value);
        }
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
