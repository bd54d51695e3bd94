using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Nightward.Rules;

/// <summary>A destroyed scene object or component reads as none, but the language's own tests for null don't ask it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedIsNotNull() : HouseRule(new("NW0001", "A destroyed object is not null",
    "'{0}' takes a destroyed {1} for a living one: write 'if (x)', 'if (!x)' or 'x ? x : other', or ask a member that is marked [Living]",
    "Correctness", DiagnosticSeverity.Error, true))
{
    static readonly string[] mortals = ["Nightward.Engine.SceneObject", "Nightward.Engine.Component"];

    protected override void Watch(AnalysisContext context) =>
        context.RegisterSyntaxNodeAction(Check,
            SyntaxKind.ConditionalAccessExpression, SyntaxKind.CoalesceExpression, SyntaxKind.CoalesceAssignmentExpression,
            SyntaxKind.EqualsExpression, SyntaxKind.NotEqualsExpression, SyntaxKind.IsPatternExpression);

    void Check(SyntaxNodeAnalysisContext context)
    {
        var (tested, by) = context.Node switch
        {
            ConditionalAccessExpressionSyntax access => (access.Expression, "?."),
            BinaryExpressionSyntax choice when choice.IsKind(SyntaxKind.CoalesceExpression) => (choice.Left, "??"),
            BinaryExpressionSyntax equation when IsNull(equation.Right) => (equation.Left, $"{equation.OperatorToken} null"),
            BinaryExpressionSyntax equation when IsNull(equation.Left) => (equation.Right, $"{equation.OperatorToken} null"),
            AssignmentExpressionSyntax filling => (filling.Left, "??="),
            IsPatternExpressionSyntax test when AsksForNull(test.Pattern) => (test.Expression, "is null"),
            _ => (null, "")
        };
        if (tested is null || context.SemanticModel.GetTypeInfo(tested).Type is not { } type || !IsMortal(type) || IsLiving(tested, context.SemanticModel)) return;
        context.ReportDiagnostic(Refuse(context.Node.GetLocation(), by, type.Name));
    }

    static bool AsksForNull(PatternSyntax pattern) => pattern switch
    {
        ConstantPatternSyntax constant => IsNull(constant.Expression),
        UnaryPatternSyntax not => AsksForNull(not.Pattern),
        ParenthesizedPatternSyntax inner => AsksForNull(inner.Pattern),
        BinaryPatternSyntax both => AsksForNull(both.Left) || AsksForNull(both.Right),
        _ => false
    };

    static bool IsNull(ExpressionSyntax value) => value.IsKind(SyntaxKind.NullLiteralExpression);

    static bool IsLiving(ExpressionSyntax tested, SemanticModel model) =>
        model.GetSymbolInfo(tested).Symbol is { } member && IsLiving(member);

    internal static bool IsLiving(ISymbol member) => member.GetAttributes().Any(mark => mark.AttributeClass?.Name == "LivingAttribute");

    internal static bool IsMortal(ITypeSymbol type) => type is ITypeParameterSymbol open
        ? open.ConstraintTypes.Any(IsMortal)
        : mortals.Contains($"{type.ContainingNamespace}.{type.Name}") || type.BaseType is { } parent && IsMortal(parent);
}
