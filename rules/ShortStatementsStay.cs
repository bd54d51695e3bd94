using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Nightward.Rules;

/// <summary>What an 'if' or a loop does stands on its line where there is room: one look in every room of the house.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ShortStatementsStay() : HouseRule(new("NW0007", "A short statement stays on its line",
    "Write this on the line above: there is room", "Style", DiagnosticSeverity.Error, true))
{
    const int Room = 160;

    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxNodeAction(c => Check((StatementSyntax)c.Node, c.ReportDiagnostic),
        SyntaxKind.ExpressionStatement, SyntaxKind.ReturnStatement, SyntaxKind.ContinueStatement, SyntaxKind.BreakStatement, SyntaxKind.ThrowStatement,
        SyntaxKind.YieldReturnStatement, SyntaxKind.YieldBreakStatement);

    void Check(StatementSyntax statement, Action<Diagnostic> report)
    {
        if (statement.Parent is not (IfStatementSyntax or ElseClauseSyntax or WhileStatementSyntax or ForStatementSyntax or CommonForEachStatementSyntax)) return;
        var lines = statement.SyntaxTree.GetText().Lines;
        SyntaxToken before = statement.GetFirstToken().GetPreviousToken();
        int head = lines.IndexOf(before.SpanStart), start = lines.IndexOf(statement.SpanStart), end = lines.IndexOf(statement.Span.End);
        // a head or a statement of several lines is read more easily with the two apart, and a comment may stand between them
        if (head == start || start != end || head != lines.IndexOf(statement.Parent.SpanStart) || before.TrailingTrivia.Any(IsComment)
            || statement.GetLeadingTrivia().Any(IsComment)) return;
        if (before.Span.End - lines[head].Start + 1 + statement.Span.Length <= Room) report(Refuse(statement.GetLocation()));
    }

    static bool IsComment(SyntaxTrivia trivia) => trivia.IsKind(SyntaxKind.SingleLineCommentTrivia);
}
