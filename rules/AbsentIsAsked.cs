using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Nightward.Rules;

/// <summary>The compiler says only that something may be null, and not who stands for it where it must be there.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AbsentIsAsked() : HouseRule(new("NW0005", "This may be absent", "'{0}' may be absent: {1}", "Correctness", DiagnosticSeverity.Error, true))
{
    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.SimpleMemberAccessExpression);

    void Check(SyntaxNodeAnalysisContext context)
    {
        var owner = ((MemberAccessExpressionSyntax)context.Node).Expression;
        if (Giver(owner, context.SemanticModel) is not { } giver
            || context.SemanticModel.GetSymbolInfo(context.Node).Symbol is null or IMethodSymbol { MethodKind: MethodKind.ReducedExtension }) return;
        context.ReportDiagnostic(Refuse(owner.GetLocation(), giver.Name, Advice(giver)));
    }

    /// <summary>What may give nobody here.</summary>
    static ISymbol? Giver(ExpressionSyntax owner, SemanticModel model) =>
        model.GetTypeInfo(owner) is { Nullability.FlowState: NullableFlowState.MaybeNull, Type: { } type } && DestroyedIsNotNull.IsMortal(type)
            ? model.GetSymbolInfo(owner).Symbol : null;

    static string Advice(ISymbol giver)
    {
        if (DestroyedIsNotNull.IsLiving(giver)) return "write '?.', or 'is { } x' and go on with x";
        if (giver is IMethodSymbol) return "hold it in a variable, and ask 'if (x)' first";
        string advice = $"ask 'if ({giver.Name})' first";
        var type = (giver as IFieldSymbol)?.Type ?? (giver as IPropertySymbol)?.Type;
        foreach (var other in giver.ContainingType.GetMembers().OfType<IPropertySymbol>())
            if (!other.IsStatic && SymbolEqualityComparer.Default.Equals(other.Type, type))
            {
                if (other.NullableAnnotation == NullableAnnotation.NotAnnotated) advice += $", or take '{other.Name}' where it must be there";
                else if (DestroyedIsNotNull.IsLiving(other)) advice += $", or write '{other.Name}?.'";
            }
        return advice;
    }

    /// <summary>One mistake, one line.</summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class ToldOnce : DiagnosticSuppressor
    {
        static readonly SuppressionDescriptor told = new("NW0005S", "CS8602", "NW0005 says it, and what to write");

        public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => ImmutableArray.Create(told);

        public override void ReportSuppressions(SuppressionAnalysisContext context)
        {
            foreach (var found in context.ReportedDiagnostics)
                if (found.Location.SourceTree is { } tree
                    && tree.GetRoot(context.CancellationToken).FindNode(found.Location.SourceSpan, getInnermostNodeForTie: true) is ExpressionSyntax owner
                    && owner.Parent is MemberAccessExpressionSyntax access && access.Expression == owner
                    && Giver(owner, context.GetSemanticModel(tree)) is not null)
                    context.ReportSuppression(Suppression.Create(told, found));
        }
    }
}
