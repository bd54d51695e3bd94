using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets pictures of goods fly into the place of its object, one after another, each time it is shown.</summary>
public sealed class GoodsFlight : Component, IAnimated
{
    const float FlightSeconds = 0.42f;

    public string Image = "Money";
    public int Count = 12;
    public float Size = 34;
    /// <summary>From the first start to the last arrival.</summary>
    public float Seconds = 1;
    /// <summary>The place that they come from, and how widely they are scattered there.</summary>
    public Vector2 From, Scatter = new(60, 40);

    /// <summary>One has arrived.</summary>
    public readonly Handlers Landed = new();

    Sprite[] flying = [];
    Vector2[] starts = [], bends = [];
    int landed;
    float time;

    public override void Created()
    {
        (flying, starts, bends) = (new Sprite[Count], new Vector2[Count], new Vector2[Count]);
        for (int i = 0; i < Count; i++)
        {
            flying[i] = new SceneObject("Flying", Object) { Layer = Object.Layer, On = false }.Add<Sprite>();
            (flying[i].Width, flying[i].Height, flying[i].Depth) = (Size, Size, 1);
        }
    }

    public override void Shown()
    {
        time = landed = 0;
        for (int i = 0; i < flying.Length; i++)
        {
            flying[i].Image = Image;
            flying[i].Object.On = false;
            var way = Rng.InSphere();
            starts[i] = From + new Vector2(way.X, way.Y) * Scatter;
            bends[i] = starts[i] + new Vector2(way.X * 4 * Scatter.X, Scatter.Y * 3);
        }
    }

    public void Animate(float delta, float realDelta)
    {
        if (landed == flying.Length) return;
        time += realDelta;
        float gap = flying.Length > 1 ? (Seconds - FlightSeconds) / (flying.Length - 1) : 0;
        for (int i = landed; i < flying.Length; i++)
        {
            float way = (time - i * gap) / FlightSeconds;
            if (way < 0) break;
            var coin = flying[i].Object;
            coin.On = way < 1;
            if (way < 1) Place(coin, i, way * way);
            else
            {
                landed = i + 1;
                Landed.Call(Object);
            }
        }
    }

    void Place(SceneObject coin, int i, float t)
    {
        var at = Vector2.Lerp(Vector2.Lerp(starts[i], bends[i], t), Vector2.Lerp(bends[i], Vector2.Zero, t), t);
        coin.LocalPosition = new(at, 0);
        coin.LocalScale = new(0.6f + 0.4f * t);
    }
}
