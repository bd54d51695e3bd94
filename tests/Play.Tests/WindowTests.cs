using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Play.Tests;

/// <summary>Every authored window, with its longest texts.</summary>
public sealed class WindowTests : IDisposable
{
    readonly WindowPreview preview = new();

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 960)]
    public void Every_text_can_be_read_in_every_language(int width, int height)
    {
        Screen.Resize(width, height);
        var problems = new List<string>();
        for (int language = 0; language < Languages.All.Count; language++)
        {
            preview.Language = language;
            foreach (string name in WindowPreview.All)
            {
                preview.Show(name);
                problems.AddRange(TextCheck.Problems().Select(p => $"{name} in language {language}: {p}"));
            }
        }
        Assert.Empty(problems);
    }

    public void Dispose()
    {
        Loop.Reset();
        Screen.Resize(1280, 720);
        Fonts.Language = "en";
    }
}
