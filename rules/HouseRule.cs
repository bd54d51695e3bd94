using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Nightward.Rules;

/// <summary>Something that the build refuses. Its message says what to write instead.</summary>
public abstract class HouseRule(DiagnosticDescriptor rule) : DiagnosticAnalyzer
{
    public sealed override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public sealed override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        Watch(context);
    }

    protected abstract void Watch(AnalysisContext context);

    protected Diagnostic Refuse(Location place, params object[] words) => Diagnostic.Create(rule, place, words);
}
