using System.Diagnostics.CodeAnalysis;

namespace Nightward.Engine.Tests;

public class MarkupTests : EngineTest
{
    public sealed class KeyList : DataAsset;

    public sealed class Gate : Component
    {
        public SceneObject Lock = null!;
        /// <summary>A gate that code makes has none.</summary>
        [DisallowNull] public SceneObject? Chime;
        public SceneObject? Sign;
        public KeyList Keys = null!;
    }

    [Theory]
    [InlineData("<Boxx />", ":1: unknown component \"Boxx\" (Box?)")]
    [InlineData("<Object>\n<Box szie=\"1 1 1\" /></Object>", ":2: unknown key \"szie\" of Box (Size?)")]
    [InlineData("<Camera colour=\"ff0000\" />", ":1: unknown key \"colour\" of Camera")]
    [InlineData("<Object><Include file=\"templates/b\" /></Object>", ":1: no file \"templates/b.xml\"")]
    [InlineData("<Object>\n\n<Button click=\"btn_Buy\" /></Object>", ":3: no operation \"btn_Buy\" here or above: it has to be a public method without parameters, or with a SceneObject")]
    [InlineData("<Object>\n<Include folder=\"windows\" /></Object>", ":2: no folder \"windows\"")]
    [InlineData("<Object>\n<Include folder=\"templates\" /></Object>", ":2: \"templates/a.xml\" includes itself")]
    [InlineData("<Object>\n<Include file=\"templates/a\" /></Object>", ":2: \"templates/a.xml\" includes itself")]
    [InlineData("<Box file=\"templates/b\" />", ":1: unknown key \"file\" of Box (Size?)")]
    [InlineData("<Object>\n<Button image=\"Cion\" /></Object>", ":2: no picture \"Cion\" in content/icons")]
    [InlineData("<Object>\n<Model mesh=\"barel\" /></Object>", ":2: no mesh \"barel\" in content/meshes")]
    [InlineData("<Object>\n<Stack align=\"Sideways\" /></Object>", ":2: unknown Align \"Sideways\" (one of Center, Left, Right)")]
    [InlineData("<Object>\n<Figure body=\"nobody\" /></Object>", ":2: no figure \"nobody\" can be read in content/figures")]
    [InlineData("<Object>\n<ClipPlayer clips=\"dors\" /></Object>", ":2: no clips \"dors\" (doors?) in content/clips")]
    [InlineData("<Object>\n<ClipPlayer clips=\"doors\" playOnShow=\"opne\" /></Object>", ":2: \"clips/doors\" has no clip \"opne\" (open?)")]
    [InlineData("<Object>\n<Gate Chime=\".\" Keys=\"keys\" /></Object>", ":2: Gate finds no object named \"Lock\": give one that name, with as= where it is inside an Include")]
    [InlineData("<Object>\n<Gate Lock=\".\" Keys=\"keys\" /></Object>", ":2: Gate finds no object named \"Chime\": give one that name, with as= where it is inside an Include")]
    [InlineData("<Object>\n<Gate Lock=\".\" Chime=\".\" /></Object>", ":2: Gate needs Keys=, the path of a KeyList")]
    [InlineData("<Object>\n<KeyHint action=\"Jmp\" /></Object>", ":2: no action \"Jmp\" in content/controls.keys (Jump?)")]
    public void Mistakes_are_named_with_their_place_and_what_was_meant(string text, string message)
    {
        Content.AddTypes(typeof(Gate).Assembly);
        using var folder = new AuthoredFolder();
        folder.Write("controls.keys", "Jump Space PadA");
        folder.Write("clips/doors.moves", "clip open 1");
        folder.Write("keys.xml", "<KeyList />");
        folder.Write("templates/a.xml", text);
        Assert.Null(Content.Template("templates/a"));
        Assert.Equal("error: content/templates/a.xml" + message, Assert.Single(Lines));
    }

    [Theory]
    [InlineData("Jump Spcae PadA", "unknown key \"Spcae\" (Space?)")]
    [InlineData("Jump", "\"Jump\" lacks its keys")]
    [InlineData("Jump Space key=J", "unknown key \"key\" of \"Jump\"")]
    [InlineData("Jump Space key=J key=K", "unknown key \"key\" of \"Jump\"")]
    [InlineData("Back Q", "there is an action \"Back\" already")]
    public void A_mistake_in_the_table_of_keys_is_named(string line, string message)
    {
        using var folder = new AuthoredFolder();
        folder.Write("controls.keys", "# the keys\nDuck 1\n" + line);
        Assert.Equal("content/controls.keys:3: " + message, Assert.Throws<ContentError>(InputAction.Load).Message);
        Assert.Equal(Key.Digit1, InputAction.Named("Duck").Key);
    }
}
