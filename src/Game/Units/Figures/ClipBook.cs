using System.Runtime.CompilerServices;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The clips of a body, those of the upper body apart. All units that have the body share its book.</summary>
sealed class ClipBook
{
    static readonly ConditionalWeakTable<IEnumerable<Motion>, ClipBook> books = [];

    public readonly List<Motion> Whole = [], Upper = [];
    public readonly List<bool> WholeLoops = [], UpperLoops = [];
    public readonly Dictionary<string, int> Numbers, UpperNumbers;

    ClipBook(IEnumerable<Motion> clips)
    {
        foreach (var clip in clips)
        {
            (clip.IsUpper ? Upper : Whole).Add(clip);
            (clip.IsUpper ? UpperLoops : WholeLoops).Add(clip.Loops);
        }
        (Numbers, UpperNumbers) = (UnitAnimation.Number(Whole), UnitAnimation.NumberLayer(Upper));
    }

    public static ClipBook Of(FigureAnimator animator) => books.GetValue(animator.Clips, static clips => new(clips));
}
