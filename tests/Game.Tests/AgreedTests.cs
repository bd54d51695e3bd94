using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public partial class AgreedTests
{
    /// <summary>By name alone, which takes a second: what shares its name with something used counts as used, and so do the values of an enumeration.</summary>
    [Fact]
    public void What_the_game_offers_is_used_or_marked_as_agreed()
    {
        string root = Path.GetDirectoryName(Path.GetFullPath(Content.Folder))!;
        var trees = Files("src", "*.cs").Select(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: Path.GetRelativePath(root, file))).ToList();
        var inCode = trees.AsParallel().SelectMany(NamesUsed).ToHashSet();
        var inContent = Files("content", "*.*").Where(file => Path.GetExtension(file) != ".md")
            .SelectMany(file => Words(File.ReadAllText(file))).ToHashSet(StringComparer.OrdinalIgnoreCase);

        var wrong = new List<string>();
        foreach (var tree in trees.Where(tree => tree.FilePath.StartsWith(Path.Combine("src", "Game"))))
            foreach (var member in tree.GetCompilationUnitRoot().Members.OfType<BaseNamespaceDeclarationSyntax>().SelectMany(space => space.Members)) IsUnused(member, false);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        // it, or anything in it
        bool IsUnused(MemberDeclarationSyntax member, bool agreed)
        {
            bool marked = member.AttributeLists.Any(list => list.Attributes.Any(attribute => attribute.Name.ToString() == "Agreed"));
            var names = member.Modifiers.Any(SyntaxKind.PublicKeyword) && !member.Modifiers.Any(SyntaxKind.OverrideKeyword) ? NamesGiven(member) : [];
            var unused = names.Where(name => !inCode.Contains(name.Text) && !inContent.Contains(name.Text)).ToList();
            if (!agreed && !marked) wrong.AddRange(unused.Select(name => $"{Place(name)}: nothing uses {name.Text}: delete it, or mark it [Agreed] if authors or tools may count on it"));

            bool any = unused.Count > 0;
            if (member is TypeDeclarationSyntax type)
                foreach (var inner in type.Members) any |= IsUnused(inner, agreed || marked);
            if (marked && !any) wrong.Add($"{Place(member.GetFirstToken())}: this is used by now: take its [Agreed] away");
            return any;
        }

        ParallelQuery<string> Files(string folder, string pattern) => Directory.EnumerateFiles(Path.Combine(root, folder), pattern, SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")).AsParallel();
    }

    /// <summary>Texts count: some things are looked up by their name.</summary>
    static IEnumerable<string> NamesUsed(SyntaxTree tree) => tree.GetRoot().DescendantTokens()
        .Where(token => token.Parent is SimpleNameSyntax or LiteralExpressionSyntax or InterpolatedStringTextSyntax).SelectMany(token => Words(token.Text));

    static IEnumerable<SyntaxToken> NamesGiven(MemberDeclarationSyntax member) => member switch
    {
        BaseTypeDeclarationSyntax type => [type.Identifier],
        DelegateDeclarationSyntax shape => [shape.Identifier],
        MethodDeclarationSyntax method => [method.Identifier],
        PropertyDeclarationSyntax property => [property.Identifier],
        BaseFieldDeclarationSyntax fields => fields.Declaration.Variables.Select(field => field.Identifier),
        _ => [],
    };

    static string Place(SyntaxToken token) => $"{token.SyntaxTree!.FilePath}:{token.GetLocation().GetLineSpan().StartLinePosition.Line + 1}";

    static IEnumerable<string> Words(string text) => Word().Matches(text).Select(word => word.Value);

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Word();
}
