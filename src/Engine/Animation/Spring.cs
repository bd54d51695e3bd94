namespace Nightward.Engine;

/// <summary>Something that swings about its goal and comes to rest there.</summary>
struct Spring
{
    internal float At, Speed;

    internal void Advance(float goal, float rate, float damping, float delta)
    {
        Speed += ((goal - At) * rate * rate - 2 * damping * rate * Speed) * delta;
        At += Speed * delta;
    }
}
