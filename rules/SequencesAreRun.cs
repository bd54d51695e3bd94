using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Nightward.Rules;

/// <summary>To call a timed sequence only makes it. Nothing of it happens, and nobody says so.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SequencesAreRun() : HouseRule(new("NW0003", "This does nothing", "{0}", "Correctness", DiagnosticSeverity.Error, true))
{
    protected override void Watch(AnalysisContext context) => context.RegisterOperationAction(Check, OperationKind.ExpressionStatement);

    /// <summary>A lambda or method `() => x` that returns nothing counts as a statement, too.</summary>
    void Check(OperationAnalysisContext context)
    {
        var dropped = ((IExpressionStatementOperation)context.Operation).Operation;
        if (dropped is ISimpleAssignmentOperation { Target: IDiscardOperation } thrown) dropped = thrown.Value;
        if (dropped is not IAssignmentOperation && Advice(dropped.Type) is { } advice) context.ReportDiagnostic(Refuse(dropped.Syntax.GetLocation(), advice));
    }

    static string? Advice(ITypeSymbol? type) => type switch
    {
        { Name: "Wait" } when IsWait(type) => "A wait that isn't yielded takes no time: write 'yield return' before it",
        INamedTypeSymbol { Name: "IEnumerator" } routine when routine.TypeArguments.Any(IsWait) =>
            "A timed sequence that isn't run does nothing: write 'Run(…)' around it",
        _ => null
    };

    static bool IsWait(ITypeSymbol type) => $"{type.ContainingNamespace}.{type.Name}" == "Nightward.Engine.Wait";
}
