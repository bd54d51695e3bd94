namespace Nightward.Play.Tests;

/// <summary>Why the game can't begin, for who has no console.</summary>
public sealed class LastWordsTests : IDisposable
{
    readonly Action<string>? own = LastWords.Box;
    readonly List<string> shown = [];

    public LastWordsTests() => LastWords.Box = shown.Add;

    public void Dispose() => LastWords.Box = own;

    [Theory]
    [InlineData("", "Your progress can't be saved. Nightward isn't allowed to write to this folder: /shut")]
    [InlineData("--language ru", "Прогресс нельзя сохранить. Nightward не может писать в эту папку: /shut")]
    [InlineData("--script some.txt", null)]
    [InlineData("--script some.txt --headless", null)]
    [InlineData("--sheet figures out.png", null)]
    public void A_player_reads_it_in_his_language_and_no_script_waits_for_him(string words, string? box)
    {
        var options = Options.Read(["--language", "en", .. words.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
        Assert.Equal(1, LastWords.Say(options, new StartFault("The folder /shut can't be written.", "FolderShut", "/shut")));
        Assert.Equal(box is null ? [] : [box], shown);
    }

    [Fact]
    public void What_nobody_foresaw_is_shown_as_it_is()
    {
        LastWords.Say(Options.Read([]), new IOException("no window can be opened here"));
        Assert.Equal(["no window can be opened here"], shown);
    }

    /// <summary>The game's code is often the first that touches a package.</summary>
    [Fact]
    public void A_fault_of_the_game_is_not_taken_for_one_of_a_package()
    {
        var misfit = new TypeInitializationException("SkiaSharp.SKObject", new InvalidOperationException("libSkiaSharp is too old"));
        Assert.True(LastWords.IsOfPackage(new TypeInitializationException("Nightward.Engine.Fonts", misfit)));
        Assert.False(LastWords.IsOfPackage(new TypeInitializationException("Nightward.Game.Consumable", new InvalidOperationException("two rows"))));
    }
}
