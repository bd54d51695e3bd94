using System.Text;

namespace Nightward.Engine;

/// <summary>Where a line may end: after blanks and hyphens, and between the signs of Chinese and Japanese unless punctuation forbids it or a word in katakana would be torn.</summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．・：；？！）］｝〕〉》」』】…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ%％,.!?:;)]}»”’";
    const string NeverLast = "（［｛〔〈《「『【([{«“‘$￥＄";

    internal static bool Allowed(Rune before, Rune next)
    {
        if (before.Value is ' ' or '\u3000') return next.Value is not (' ' or '–' or '—');
        if (before.Value is '-' or '/' && Rune.IsLetter(next)) return true;
        if (!IsIdeographic(before) && !IsIdeographic(next) || IsKatakana(before) && IsKatakana(next)) return false;
        return next.Value != ' ' && !Contains(NeverFirst, next) && !Contains(NeverLast, before);
    }

    /// <summary>Chinese and Japanese have no blanks between words and read best when a line ends with a phrase: after punctuation, or where hiragana ends.</summary>
    internal static bool EndsPhrase(Rune before, Rune next) => !IsWordSign(before) || IsHiragana(before) && !IsHiragana(next);

    static bool IsWordSign(Rune r) => Rune.IsLetterOrDigit(r) || r.Value == 'ー';

    static bool IsHiragana(Rune r) => r.Value is >= 0x3041 and < 0x30A0;

    static bool IsKatakana(Rune r) => r.Value is >= 0x30A1 and <= 0x30FA or 'ー';

    static bool IsIdeographic(Rune r) => r.Value is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;

    static bool Contains(string set, Rune r) => r.IsBmp && set.Contains((char)r.Value);
}
