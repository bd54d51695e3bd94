using Nightward.Engine;

namespace Nightward.Game.Tests;

/// Authors hear of a mistake here, not in play.
public sealed class ContentTests : IDisposable
{
    public ContentTests()
    {
        Loop.Reset();
        Log.Clear();
        Content.Forget();
        Session.UseContent();
    }

    [Fact]
    public void Everything_under_content_can_be_read()
    {
        var unread = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Content.Folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(Content.Folder, file).Replace('\\', '/'), name = Path.ChangeExtension(path, null);
            string[] folders = name.Split('/');
            if (Path.GetExtension(file) == ".md") continue;
            bool read = folders[0] switch
            {
                "assets" or "figures" or "clips" or "shows" => Content.Asset<DataAsset>(name) is not null,
                // windows, and what the menu is made of, are read with the scenes that they belong to
                "scenes" => Content.Template(name) is not null,
                "templates" => folders[1] == "menu" || Content.Template(name) is not null,
                "stages" => Stages.Check(folders[^1]).Count == 0,
                _ => true,
            };
            if (!read || Log.Errors > 0) unread.Add($"{path}: {Log.FirstError}");
            Log.Clear();
        }
        Assert.Empty(unread);
    }

    public void Dispose() => Loop.Reset();
}
