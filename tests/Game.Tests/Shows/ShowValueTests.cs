using System.Reflection;
using System.Text;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What each step of a show reads is declared where its key is: who gives a value in vain is told, and the page for authors lists them all.</summary>
public sealed class ShowValueTests : IDisposable
{
    const string Heading = "# All steps and their values", Renewal = "NIGHTWARD_RENEW";

    readonly List<string> told = [];

    public ShowValueTests()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        Content.IsChecked = true;
        Log.Written = told.Add;
    }

    public void Dispose()
    {
        Content.IsChecked = false;
        Log.Written = null;
    }

    [Theory]
    [InlineData("0-1 zombie Zombie_Dash Value=30")]
    [InlineData("0-1 zombie Zombie_Dash value=30 value2=1 gunner")]
    [InlineData("0-1 zombie Zombie_Dash Value2=30", "Zombie_Dash lacks Value: it reads Value (how fast, in tenths of a unit a second), Value2 (")]
    [InlineData("0-1 zombie Zombie_Dash Value=30 Txt=run01", "unknown key \"Txt\"")]
    [InlineData("0-1 zombie Zombie_Dash Value=30 BaseAnimation=on", "Zombie_Dash has no use for BaseAnimation: it reads Value (")]
    [InlineData("0 zombie Zombie_Dash Value=30", "Zombie_Dash needs its end, such as 0.2-0.5")]
    [InlineData("0 zombie Zombie_Idle", "nothing happens at Zombie_Idle")]
    [InlineData("0 event StageEnd Value1=1", "StageEnd has no use for Value1: it reads no values")]
    [InlineData("0 event StageEnd gunner", "StageEnd has no use for TargetType: it reads no values")]
    [InlineData("0 pc Pc_Speech", "Pc_Speech lacks Value: it reads Value (row of Talk)")]
    [InlineData("0 sound run_Pc TargetType=Target", "this step has no use for TargetType: it reads PlayerDist_Check (")]
    [InlineData("0 zombi Zombie_Dash", "unknown step \"zombi\" (zombie?)")]
    public void A_value_given_in_vain_or_forgotten_is_told_with_what_the_step_reads(string step, string? mistake = null)
    {
        try { Steps.Read(step); }
        catch (ContentError error) { told.Add(error.Message); }
        if (mistake is null) Assert.Empty(told);
        else Assert.Contains("test.show:2: " + mistake, Assert.Single(told));
    }

    /// <summary>Declared by name, so a slip would refuse what the step does read.</summary>
    [Fact]
    public void Every_declared_value_is_a_field_of_its_step()
    {
        foreach (var (kind, (add, _)) in ShowFile.Kinds)
        {
            var step = add(new());
            foreach (var value in Declared(step).SelectMany(reads => reads.Values))
                Assert.True(value.Name == ReadValue.End || Authored.TypeOf(step, value.Name) is not null, $"{kind}: no field {value.Name}");
        }
    }

    [Fact]
    public void The_readme_lists_all_steps_and_their_values()
    {
        string readme = Content.PathOf("shows/README.md"), text = File.ReadAllText(readme);
        string wanted = text[..text.IndexOf(Heading, StringComparison.Ordinal)] + Page();
        if (Environment.GetEnvironmentVariable(Renewal) is not null) File.WriteAllText(readme, wanted);
        else Assert.True(text == wanted, $"content/shows/README.md tells other values than the steps declare. To write them anew: {Renewal}=1 ./test --filter {nameof(ShowValueTests)}");
    }

    static Type? KeysOf(ShowStep step) => step.GetType().GetField("EventKey")?.FieldType;

    static IEnumerable<ReadsAttribute> Declared(ShowStep step) => KeysOf(step) is { } keys
        ? [keys.GetCustomAttribute<ReadsAttribute>()!, .. Enum.GetValues(keys).Cast<Enum>().Select(ShowValues.Of).OfType<ReadsAttribute>()]
        : [step.GetType().GetCustomAttribute<ReadsAttribute>()!];

    static string Page()
    {
        var page = new StringBuilder(Heading + "\n\nBold ones have to be there; **end** asks for a step such as `0.2-0.5`. `./play --check` refuses those that a step doesn't read.\n");
        Table("step", ShowFile.Kinds.Select(kind => (kind.Key, Declared(kind.Value.Add(new())).First())));
        foreach (var (kind, (add, _)) in ShowFile.Kinds)
            if (KeysOf(add(new())) is { } keys)
                Table($"`{kind}`", Enum.GetValues(keys).Cast<Enum>().Select(key => (key.ToString(), ShowValues.Of(key)!)).Where(row => row.Item2 is not null));
        return page.ToString();

        void Table(string first, IEnumerable<(string Name, ReadsAttribute Reads)> rows)
        {
            page.Append($"\n| {first} | | values |\n|---|---|---|\n");
            foreach (var (name, reads) in rows) page.Append($"| `{name}` | {reads.Does} | {string.Join("; ", reads.Values.Select(Told))} |\n");
        }

        static string Told(ReadValue value) => $"{(value.Name == ReadValue.End ? "**end**" : value.Needed ? $"**`{value.Name}`**" : $"`{value.Name}`")} {value.Meaning.Replace("|", "\\|")}".TrimEnd();
    }
}
