using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Nightward.Rules;

/// <summary>A failed test tells by its name what is wrong, so its words stand apart.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TestsReadAsSentences() : HouseRule(new("NW0006", "A test's name reads as a sentence",
    "Write '{0}': a test's name reads as a sentence", "Style", DiagnosticSeverity.Error, true))
{
    protected override void Watch(AnalysisContext context) => context.RegisterSymbolAction(c => Check((IMethodSymbol)c.Symbol, c.ReportDiagnostic), SymbolKind.Method);

    void Check(IMethodSymbol method, Action<Diagnostic> report)
    {
        if (method.Name.Contains('_') || !method.GetAttributes().Any(mark => mark.AttributeClass?.Name is "FactAttribute" or "TheoryAttribute")) return;
        string sentence = string.Concat(method.Name.Select((sign, i) => i > 0 && char.IsUpper(sign) ? "_" + char.ToLowerInvariant(sign) : sign.ToString()));
        if (sentence != method.Name) report(Refuse(method.Locations[0], sentence));
    }
}
