using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A line over everything else. It says that saving fails, and why, for as long as it does;
/// in the menu it also tells once what a start has done to the saves.</summary>
public sealed class SaveWarning : Component
{
    const float NewsSeconds = 10;

    public Sprite img_Line = null!;
    public Label Label_Text = null!;
    public Color Color_Fails, Color_News;

    (string? Name, int Code, int Language) shown;
    float newsTime;

    /// <summary>Of the data folder, or of the service's store in it.</summary>
    public static DiskFault Fault => Storage.Fault != DiskFault.None ? Storage.Fault : BackEnd_Manager.Living is { } link ? link.StoreFault : DiskFault.None;

    /// <summary>It is there in a stage too.</summary>
    internal static bool IsInPlay => Fault != DiskFault.None || Refusal != 0;

    static int Refusal => Fault == DiskFault.None && BackEnd_Manager.Living is { } link ? link.SaveRefusal : 0;

    public override void Step()
    {
        int code = Refusal;
        string? name = Fault switch
        {
            DiskFault.Full => "DiskFull",
            DiskFault.ReadOnly => "DiskReadOnly",
            DiskFault.Other => "DiskFails",
            _ => code != 0 ? "SaveRefused" : News()
        };
        var now = (name, code, Language: Manager.Living is { } game ? game.Text_LanguageNum : Session.Language);
        if (now == shown) return;
        shown = now;
        img_Line.Object.On = name != null;
        img_Line.Tint = Fault != DiskFault.None || code != 0 ? Color_Fails : Color_News;
        if (name != null) Label_Text.Text = Languages.Fill(StartText.Find(name, now.Language), Num.Text(code));
    }

    string? News()
    {
        if (BackEnd_Manager.Living is not { SaveNews: [var news, ..] all }) return null;
        if (Manager.Instance.GetMode() != EnumList.MENU.Map || !Manager.Instance.sc_Menu) return null;
        newsTime += Clock.RealDelta;
        if (newsTime < NewsSeconds) return news;
        newsTime = 0;
        all.RemoveAt(0);
        return null;
    }
}
