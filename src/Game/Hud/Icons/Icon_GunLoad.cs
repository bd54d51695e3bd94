using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A ring that fills while a gun reloads.</summary>
public sealed class Icon_GunLoad : Component
{
    const float Aside = 30;

    public Sprite img_Amount = null!;
    [NotAuthored] public float LoadTime, LoadTimeAmount, LifeTime;

    public void Show(EnumList.DIR dir, float time)
    {
        var ring = Object.Child(0);
        ring.LocalPosition = new(dir == EnumList.DIR.Left ? -Aside : Aside, ring.LocalPosition.Y, 0);
        LifeTime = time;
        LoadTime = 0;
        LoadTimeAmount = 1 / time;
        img_Amount.Fill = 0;
    }

    public override void Step()
    {
        LoadTime += Clock.Delta;
        img_Amount.Fill = LoadTime * LoadTimeAmount;
        if (LoadTime > LifeTime) Object.On = false;
    }
}
