namespace Nightward.Engine;

/// <summary>Who starts and stops by turns, as with a key that flickers, doesn't glide: he takes up his walk at the step where he left it, and his feet go on for a moment after each stop.</summary>
sealed class Falter
{
    /// <summary>Who walks on after less than this falters, and so long his feet go on.</summary>
    const float Seconds = 0.15f;

    /// <summary>The walk that he left last, where in it he was, and how long ago.</summary>
    BakedMotion? left;
    float leftAt, leftFor;
    bool falters;
    /// <summary>For how long he still steps after a stop, and since when he walks.</summary>
    float lingers, walks;

    internal bool Lingers => lingers > 0;

    internal void End() => (falters, lingers) = (false, 0);

    internal void Advance(float delta)
    {
        leftFor += delta;
        walks += delta;
    }

    /// <summary>He walks again before his feet have stopped.</summary>
    internal bool WalksOn(BakedMotion? now, BakedMotion found)
    {
        bool again = Lingers && found == now;
        lingers = 0;
        if (again) walks = 0;
        return again;
    }

    /// <summary>He stops, and his feet don't yet.</summary>
    internal bool StepsOn(BakedMotion? now, BakedMotion found)
    {
        if (!falters || walks >= FigureAnimator.Underway || now is not { Speed: not 0 } || found is not { Speed: 0, Motion.Loops: true }) return false;
        lingers = Seconds;
        return true;
    }

    internal bool HasStopped(float delta) => (lingers -= delta) <= 0;

    /// <summary>Where the next clip begins, in seconds: at its start, or at the step at which he left it.</summary>
    internal float Change(MotionLayer now, BakedMotion found, float start, bool fresh)
    {
        falters = found == left && leftFor < Seconds && !fresh;
        if (falters) (start, walks) = (leftAt, 0);
        if (now.Clip is { Speed: not 0 } walk) (left, leftAt, leftFor) = (walk, now.Time, 0);
        return start;
    }
}
