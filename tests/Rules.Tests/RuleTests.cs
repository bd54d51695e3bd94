using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Nightward.Engine;

namespace Nightward.Rules.Tests;

public sealed class RuleTests
{
    static readonly MetadataReference[] libraries =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    static readonly ImmutableArray<DiagnosticAnalyzer> rules =
        [.. typeof(HouseRule).Assembly.GetTypes().Where(type => type.BaseType == typeof(HouseRule)).Select(Activator.CreateInstance).Cast<HouseRule>()];

    /// <summary>What somebody writes in a component, and what the build has to say to it: nothing, or the rule and words of its advice.</summary>
    public static TheoryData<string, string, string> Cases => new()
    {
        { "void M() { if (target == null) Stop(null); }", "NW0001", "'== null'" },
        { "bool M() => null != Object;", "NW0001", "'!= null'" },
        { "bool M<T>(T unit) where T : Door => unit == null;", "NW0001", "if (!x)" },
        { "bool M() => target is null or { Layer: 3 };", "NW0001", "'is null'" },
        { "string? M() => target?.Name;", "NW0001", "'?.'" },
        { "SceneObject M() => target ?? Object;", "NW0001", "'??'" },
        { "void M() => target ??= Object;", "NW0001", "'??='" },
        { "bool M() => target && target != Object && !next;", "", "" },
        { "bool M() => Object.Get<Door>() == null || Object.Find(\"key\")?.Name == null;", "", "" },

        { "void M() => next.Open().MoveNext();", "NW0005", "'next' may be absent: ask 'if (next)' first, or take 'Next' where it must be there" },
        { "string M() => Object.Find(\"key\").Name;", "NW0005", "'Find' may be absent: write '?.'" },
        { "void M() { Late().Open().MoveNext(); Door? Late() => next; }", "NW0005", "hold it in a variable" },
        { "string M(SceneObject? other) => other ? other.Name : next ? next.Object.Name : nameof(next.Next);", "", "" },

        { "void M() { Open(); }", "NW0003", "'Run(…)'" },
        { "void M() => _ = Open();", "NW0003", "'Run(…)'" },
        { "void M() => Later(1, () => Open());", "NW0003", "'Run(…)'" },
        { "void M(Door[]? doors) => doors?[0].Open();", "NW0003", "'Run(…)'" },
        { "IEnumerator<Wait> M() { Wait.Seconds(1); yield return Wait.Frame; }", "NW0003", "'yield return'" },
        { "IEnumerator<Wait> M() { Run(Open()); yield return Wait.Frame; }", "", "" },
        { "IEnumerator<Wait>? held; void M() { held = Open(); held ??= Open(); held.MoveNext(); }", "", "" },

        { "async void M() => await Task.Yield();", "NW0004", "return a 'Task'" },
        { "void M() { F(); async void F() => await Task.Yield(); }", "NW0004", "return a 'Task'" },
        { "void M() => Later(1, async () => await Task.Yield());", "NW0004", "return a 'Task'" },
        { "async Task M() => await Task.Run(async () => await Task.Yield());", "", "" },

        { "/// Opens it.\nvoid M() { }", "NW0002", "write '/// <summary>" },
        { "/// <summary>Opens it.\nvoid M() { }", "NW0002", "close each tag" },
        { "/// <summary>Less < more.</summary>\nvoid M() { }", "NW0002", "'&lt;'" },
        { "/// <sumary>Opens it.</sumary>\nvoid M() { }", "NW0002", "write '/// <summary>" },
        { "/// <summary>Opens it,\n/// and `more` &lt; less.</summary>\nvoid M() { } // no comment for editors", "", "" },

        { "[Fact] void ADoorOpens() { }", "NW0006", "'A_door_opens'" },
        { "[Fact] void A_Door_opens_once() { }\n[Fact] void Opens() { }\nvoid IsNoTest() { }", "", "" },

        { "void M() {\n if (next)\n  return;\n}", "NW0007", "line above" },
        { "int M(int i) {\n while (i < 9)\n  i++;\n if (i > 9) i = 9;\n else\n  i = 8;\n return i; }", "NW0007 NW0007", "line above" },
        { "void M() {\n if (next) // why\n  return;\n if (target == next\n  && next)\n  return;\n}", "", "" }
    };

    [Theory, MemberData(nameof(Cases))]
    public async Task The_build_refuses_what_fails_silently_and_says_what_to_write(string code, string rule, string advice)
    {
        var tree = CSharpSyntaxTree.ParseText($$"""
            using System;
            using System.Collections.Generic;
            using System.Threading.Tasks;
            using Nightward.Engine;
            class FactAttribute : Attribute;
            class Door : Component
            {
                SceneObject? target;
                public Door? next;
                public Door Next => next ? next : this;
                public IEnumerator<Wait> Open() { yield return Wait.Frame; target = null; }
            {{code}}
            }
            """);
        var program = CSharpCompilation.Create("Game", [tree], libraries,
            new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.Empty(program.GetDiagnostics().Where(found => found.Severity == DiagnosticSeverity.Error));

        var told = await program.WithAnalyzers([.. rules, new AbsentIsAsked.ToldOnce()]).GetAllDiagnosticsAsync();
        var refused = told.Where(found => !found.IsSuppressed && (found.Id == "CS8602" || found.Id.StartsWith("NW", StringComparison.Ordinal))).ToList();
        Assert.Equal(rule, string.Join(" ", refused.Select(found => found.Id)));
        Assert.All(refused, found => Assert.Contains(advice, found.GetMessage()));
    }

    /// <summary>A misspelt line of the list would ban nothing, and nobody would see it.</summary>
    [Fact]
    public void Whatever_the_game_may_not_use_exists()
    {
        var program = CSharpCompilation.Create("Game", references: libraries);
        Assert.All(File.ReadLines(Beside("../../src/Game/BannedSymbols.txt")),
            line => Assert.NotNull(DocumentationCommentId.GetFirstSymbolForDeclarationId(line.Split(';')[0], program)));
    }

    static string Beside(string path, [CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, path);
}
