using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The ground of some plates that lie in one line over a stage. While one of the dead is up and about behind any of them little of it is left, on all at once; what is written there stays as it is.</summary>
public sealed class SeeThrough : Component
{
    /// <summary>Somebody behind it is gone for so long before it comes back: who walks to and fro there, or one who follows, doesn't make it flicker.</summary>
    const float Stays = 1, Seconds = 0.35f, Most = 0.75f;
    /// <summary>So long until it looks again.</summary>
    const float Looks = 0.1f;

    public Sprite[] Plates = [];

    float now, stays, looked;

    public override void Shown()
    {
        stays = 0;
        Show(0);
    }

    public override void Step()
    {
        stays -= Clock.Delta;
        if ((looked += Clock.Delta) >= Looks)
        {
            looked = 0;
            if (HidesSomebody()) stays = Stays;
        }
        float to = stays > 0 ? Most : 0, step = Clock.Delta / Seconds;
        if (now != to) Show(Math.Clamp(to, now - step, now + step));
    }

    void Show(float sheer)
    {
        now = sheer;
        foreach (var plate in Plates) plate.Sheer = now;
    }

    bool HidesSomebody()
    {
        if (Manager.Instance is not { go_Camera: [{ } world, { } ui, ..] } manager) return false;
        foreach (var plate in Plates)
        {
            if (!plate.Object.Active) continue;
            Vector3 half = new(plate.Width / 2, plate.Height / 2, 0), low = Behind(-half), high = Behind(half);
            foreach (var zombie in manager.ZombieList)
            {
                Vector3 feet = zombie.UnitPos;
                // nearly all of them stand far below
                if (feet.Y + zombie.Size.Y > low.Y && feet.Y < high.Y && feet.X + zombie.Size.X / 2 > low.X && feet.X - zombie.Size.X / 2 < high.X && zombie.isLife()) return true;
            }

            Vector3 Behind(Vector3 corner) => world.FromViewport(ui.ToViewport(Vector3.Transform(corner, plate.Object.Matrix)) with { Z = -world.Object.Position.Z });
        }
        return false;
    }
}
