using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the bot is told where he can't guess the way: a file of steps, done in order. Afterwards he plays on by himself.</summary>
sealed class BotRoute(List<BotRoute.Step> steps, BotLegs legs, BotRoads roads, BotKeys keys, BotFoes foes, BotRecord record)
{
    const float Patience = 90, Near = 0.6f, Calm = 2;

    internal enum Word { At, Go, Run, Touch, Walk, Jump, Ladder, Hammer, Wait, Clear }

    internal readonly record struct Step(Word Word, Vector2 At, int Line);

    // a route begins at the start
    int next = Vector2.Distance(Manager.Instance.GetPlayerPos_Vector2(), roads.Marks.Start) < 6 ? 0 : steps.Count;
    float spent;
    bool begun;

    /// <summary>He doesn't stop for anybody.</summary>
    internal bool Hurries => next < steps.Count && steps[next].Word == Word.Run;

    internal string? Doing => next < steps.Count && steps[next].Word != Word.At ? $"in line {steps[next].Line} of his route" : null;

    /// <summary>No steps for a stage without a file.</summary>
    internal static List<Step> Read(string? folder, string scene)
    {
        string file = Path.Combine(folder ?? "", scene + ".route");
        if (folder is null || !File.Exists(file)) return [];
        var mistakes = new List<ContentError>();
        var lines = StageLine.Read(file, File.ReadAllLines(file), mistakes);
        return mistakes.Count > 0 ? throw mistakes[0] : lines.ConvertAll(Read);
    }

    static Step Read(StageLine line)
    {
        if (!Enum.TryParse(line.Keyword, true, out Word word))
            throw line.Error($"\"{line.Keyword}\" is no step: {string.Join(' ', Enum.GetNames<Word>()).ToLowerInvariant()}");
        float x = word is Word.Hammer or Word.Clear ? 0 : line.X(word == Word.Wait ? "seconds" : "a place"), y = word <= Word.Touch ? line.Y() : 0;
        line.End();
        return new(word, new(x, y), line.Number);
    }

    /// <summary>In every frame, whatever else he does.</summary>
    internal void Watch(float delta)
    {
        if (next >= steps.Count) return;
        var (word, at, _) = steps[next];
        spent = word == Word.Clear && foes.Seen.Count > 0 ? 0 : word == Word.Wait || !foes.Target ? spent + delta : spent;
        begun |= word is Word.Jump or Word.Ladder ? legs.IsUnderWay : word == Word.Hammer && Manager.Instance.Gunner.bHammer;
        bool isDone = word switch
        {
            Word.At => MathF.Abs(at.X - legs.At.X) < Near && MathF.Abs(at.Y - legs.At.Y) < Near && !legs.IsUnderWay,
            Word.Touch => Manager.Instance.GetPlayerEnter(at.X, at.Y),
            Word.Wait => spent >= at.X,
            Word.Clear => spent >= Calm,
            _ => begun && !legs.IsUnderWay
        };
        if (isDone) Advance();
        else if (spent > Patience && word is not (Word.At or Word.Wait))
        {
            record.GiveUp($"line {steps[next].Line} of his route");
            Advance();
        }
    }

    /// <summary>False when he is left to himself.</summary>
    internal bool Follow()
    {
        if (next >= steps.Count) return false;
        var (word, at, _) = steps[next];
        switch (word)
        {
            case Word.At:
                return false;
            case Word.Go or Word.Run or Word.Touch:
                var goal = new BotGoal(at, 0.1f, word == Word.Touch);
                bool isEnd = roads.Marks.Exits.Exists(exit => at.X > exit.Left && at.X < exit.Right && at.Y > exit.Bottom && at.Y < exit.Top);
                if (legs.Travel(goal, isEnd ? roads.Out : roads.Inside)) Advance();
                break;
            case Word.Walk:
                legs.Dare(at.X);
                if (legs.GoTo(at.X)) Advance();
                break;
            case Word.Jump:
                legs.Dare(at.X);
                keys.Tap(BotKeys.Jump);
                break;
            case Word.Ladder:
                legs.Dare(at.X);
                legs.TakeHerLadder(legs.At.X);
                break;
            case Word.Hammer:
                keys.Tap(BotKeys.Hammer);
                break;
        }
        return true;
    }

    void Advance()
    {
        record.Note($"has done line {steps[next].Line} of his route");
        record.Gain();
        (next, spent, begun) = (next + 1, 0, false);
    }
}
