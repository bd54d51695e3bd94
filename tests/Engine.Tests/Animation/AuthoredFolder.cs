namespace Nightward.Engine.Tests;

/// <summary>A content folder of a test's own.</summary>
sealed class AuthoredFolder : IDisposable
{
    readonly string before = Content.Folder, folder = Directory.CreateTempSubdirectory("nightward").FullName;

    internal AuthoredFolder()
    {
        Content.Folder = folder;
        Content.Forget();
    }

    internal void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
        File.WriteAllText(Path.Combine(folder, name), text);
    }

    public void Dispose()
    {
        Content.Folder = before;
        Content.Forget();
        Directory.Delete(folder, true);
    }
}
