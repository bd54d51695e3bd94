using System.Xml;
using System.Xml.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Nightward.Rules;

/// <summary>Editors show of a comment only what stands between tags, and nothing where these don't close.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class CommentsAreTagged() : HouseRule(new("NW0002", "No editor shows this comment",
    "No editor shows this comment: {0}", "Documentation", DiagnosticSeverity.Error, true))
{
    static readonly string[] tags = ["summary", "param", "typeparam", "returns", "value", "remarks", "example", "exception", "seealso", "inheritdoc"];

    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxTreeAction(Check);

    /// <summary>Line by line: without a documentation file the compiler takes these comments for any others.</summary>
    void Check(SyntaxTreeAnalysisContext context)
    {
        var lines = context.Tree.GetText(context.CancellationToken).Lines;
        for (int i = 0; i < lines.Count; i++)
        {
            if (Comment(lines[i]) is not { } text) continue;
            int first = i;
            while (i + 1 < lines.Count && Comment(lines[i + 1]) is { } more)
            {
                text += "\n" + more;
                i++;
            }
            if (Fault(text) is { } fault)
                context.ReportDiagnostic(Refuse(Location.Create(context.Tree, TextSpan.FromBounds(lines[first].Start, lines[i].End)), fault));
        }
    }

    static string? Comment(TextLine line)
    {
        string text = line.ToString().TrimStart();
        return text.StartsWith("///", StringComparison.Ordinal) ? text.Substring(3) : null;
    }

    static string? Fault(string text)
    {
        try
        {
            bool isShown = XElement.Parse($"<all>{text}</all>").Nodes().All(part => part is XElement tag ? tags.Contains(tag.Name.LocalName) : part.ToString().Trim() == "");
            return isShown ? null : "write '/// <summary>…</summary>'";
        }
        catch (XmlException e)
        {
            // an editor may say it in another language
            int place = e.Message.LastIndexOf(" Line ", StringComparison.Ordinal);
            return $"{(place < 0 ? e.Message : e.Message.Substring(0, place))} Write '&lt;' for '<' and '&amp;' for '&', and close each tag";
        }
    }
}
