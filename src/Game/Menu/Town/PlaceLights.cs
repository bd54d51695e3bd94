using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The lamps, windows and signs at one place of the map, which its clips switch.</summary>
public sealed class PlaceLights : Component
{
    readonly List<Model> models = [];
    readonly List<PixelLightPos> lamps = [];

    public override void Created()
    {
        Object.AllBelow(models);
        Object.AllBelow(lamps);
    }

    public void Light() => Switch(true);

    public void PutOut() => Switch(false);

    void Switch(bool on)
    {
        foreach (var model in models) model.Dark = !on;
        foreach (var lamp in lamps) lamp.Enabled = on;
    }
}
