using System.Text.Json;

namespace Nightward.Service.Tests;

/// A service in a folder of its own, with a clock that the test turns and the game's own content.
sealed class Home : IDisposable
{
    public static readonly string Content = FindContent();

    public readonly string Folder = Directory.CreateTempSubdirectory("service").FullName;
    public DateTime Now = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc);
    public EmbeddedService Service;

    public Home(string? content = null)
    {
        Service = new EmbeddedService(Folder, content ?? Content, () => Now);
        Assert.True(Service.Start().Success);
    }

    public Home SignUp(string id = "guest")
    {
        Assert.Equal("201", Service.SignUpCustom(id, "secret", "").StatusCode);
        return this;
    }

    /// Starts again from what the disk holds at this moment, as after a kill: nothing is closed first.
    public EmbeddedService AfterKill()
    {
        string copy = Path.Combine(Folder, Guid.NewGuid().ToString("N"));
        Directory.CreateDirectory(copy);
        foreach (string file in Directory.GetFiles(Folder))
            if (!file.EndsWith("-shm"))
                File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        var service = new EmbeddedService(copy, Content, () => Now);
        Assert.True(service.Start().Success);
        return service;
    }

    public void Dispose()
    {
        Service.Dispose();
        Directory.Delete(Folder, true);
    }

    static string FindContent()
    {
        string? folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "service")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("content");
        return Path.Combine(folder, "content");
    }
}

static class Documents
{
    public static JsonElement[] Rows(this ServiceResult result) => [.. result.Body.GetProperty("rows").EnumerateArray()];

    public static string? Cell(this JsonElement row, string column, string kind = "S") =>
        row.TryGetProperty(column, out JsonElement cell) && cell.TryGetProperty(kind, out JsonElement value) ? value.GetString() : null;
}
