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
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Also in what a window shows only later, such as the upgrades of the bag.</summary>
    [Fact]
    public void Letters_are_never_as_bright_as_what_they_stand_on()
    {
        var problems = new List<string>();
        foreach (string name in WindowPreview.All)
        {
            preview.Show(name);
            ShowAll(preview.Root);
            for (int frame = 0; frame < 30; frame++) Loop.Frame(1 / 30f);
            problems.AddRange(TextCheck.Problems().Where(StandsOnIt).Select(p => $"{name}: {p}"));
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));

        // all at once they lie on each other: only what a text hangs below is surely its ground
        static bool StandsOnIt(string problem) =>
            problem.Split(" is as bright as ") is [var text, var ground] && text.Contains($"/{ground.Split(' ')[0]}/");

        static void ShowAll(SceneObject o)
        {
            o.On = true;
            for (int i = 0; i < o.ChildCount; i++) ShowAll(o.Child(i));
        }
    }

    public void Dispose()
    {
        Loop.Reset();
        Screen.Resize(1280, 720);
        Fonts.Language = "en";
    }
}
