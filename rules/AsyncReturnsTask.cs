using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Nightward.Rules;

/// <summary>Nobody can wait for an `async void` or catch what it throws.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AsyncReturnsTask() : HouseRule(new("NW0004", "Nobody can catch what this throws",
    "What an 'async void' throws ends the program: return a 'Task'", "Correctness", DiagnosticSeverity.Error, true))
{
    protected override void Watch(AnalysisContext context)
    {
        context.RegisterSymbolAction(c => Check((IMethodSymbol)c.Symbol, c.ReportDiagnostic), SymbolKind.Method);
        context.RegisterOperationAction(c => Check(((ILocalFunctionOperation)c.Operation).Symbol, c.ReportDiagnostic), OperationKind.LocalFunction);
        context.RegisterOperationAction(c => Check(((IAnonymousFunctionOperation)c.Operation).Symbol, c.ReportDiagnostic), OperationKind.AnonymousFunction);
    }

    void Check(IMethodSymbol method, Action<Diagnostic> report)
    {
        if (method is { IsAsync: true, ReturnsVoid: true }) report(Refuse(method.Locations[0]));
    }
}
