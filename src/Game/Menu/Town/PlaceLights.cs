using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The lamps, windows and signs at one place of the map, which its clips switch.</summary>
public sealed class PlaceLights : Component
{
    readonly List<Model> models = [];
    readonly List<PixelLightPos> lamps = [];
    bool lit, day;

    /// <summary>Nobody needs a lamp by day: it waits for the night.</summary>
    public bool Day
    {
        get => day;
        set
        {
            day = value;
            Switch();
        }
    }

    public override void Created()
    {
        Object.AllBelow(models);
        Object.AllBelow(lamps);
    }

    public void Light()
    {
        lit = true;
        Switch();
    }

    public void PutOut()
    {
        lit = false;
        Switch();
    }

    void Switch()
    {
        bool on = lit && !day;
        foreach (var model in models) model.Dark = !on;
        foreach (var lamp in lamps) lamp.Enabled = on;
    }
}
