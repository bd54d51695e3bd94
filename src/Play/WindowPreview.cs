using System.Numerics;
using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>Shows windows of content/windows as their authors wrote them, one at a time and without their code.</summary>
sealed class WindowPreview
{
    SceneObject? shown;
    int language;

    public WindowPreview()
    {
        Loop.Reset();
        Session.UseContent();
        int layer = Layers.Number("UI");
        var eye = new SceneObject("eye") { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << layer);
        Root = new SceneObject("interface") { Layer = layer, LocalPosition = new(0, 1000, 1) };
        Root.Add<Canvas>();
        var night = new SceneObject("night", Root) { Layer = layer }.Add<Sprite>();
        (night.Image, night.Width, night.Height, night.Depth) = ("Scene", 2600, 1200, -1000);
    }

    public static IEnumerable<string> All => Content.Names("windows", ".xml").Concat(Content.Names("windows/Menu", ".xml").Select(name => "Menu/" + name));

    public SceneObject Root { get; }

    /// <summary>Numbered as everywhere in the game.</summary>
    public int Language
    {
        get => language;
        set => Fonts.Language = Languages.Of(language = value).Code;
    }

    /// <summary>The window after its appearance, in place of the one before. "Login_View+Page-Logos"
    /// shows one object in it and hides another. Throws ContentError.</summary>
    public void Show(string name)
    {
        if (shown) shown.Destroy();
        int end = name.IndexOfAny(['+', '-']);
        shown = Content.Preview("windows/" + (end < 0 ? name : name[..end]), Root, IsWanted);
        while (end >= 0)
        {
            int next = name.IndexOfAny(['+', '-'], end + 1);
            string part = next < 0 ? name[(end + 1)..] : name[(end + 1)..next];
            var found = shown.Find(part) ?? throw new ContentError($"windows/{name[..name.IndexOfAny(['+', '-'])]}.xml", 0, $"no object named \"{part}\"");
            found.On = name[end] == '+';
            end = next;
        }
        for (int i = 0; i < 60; i++) Loop.Frame(1 / 60f);
    }

    /// <summary>Widgets, and what dresses them. Texts that are the same in every game are filled in here, all others are the author's samples.</summary>
    bool IsWanted(Component c)
    {
        if (c is ui_WidgetText_Localization t && (t.Label_Text ? t.Label_Text : t.Get<Label>()) is { } label)
            label.Text = AuthoredTexts.Find(t.Type, t.TextNum) is { } texts ? texts.In(language) : $"no text {t.TextNum}";
        else if (c is StartText start && start.Get<Label>() is { } other) other.Text = StartText.Find(start.Text, language);
        else if (c is Caption caption && caption.Get<Label>() is { } own) own.Text = caption.In(language);
        return c is Menu_TweenPos or Awning || c.GetType().Assembly == typeof(Component).Assembly;
    }
}
