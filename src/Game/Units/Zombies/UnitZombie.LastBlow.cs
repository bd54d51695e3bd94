using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the last blow does to the body tells which weapon it was.</summary>
public sealed partial class UnitZombie
{
    enum End { None, Spun, Riddled, Blown, Burnt, Flattened, Charred, Shocked }

    /// <summary>Stand among the kinds of guns for what else kills.</summary>
    internal const int ByHammer = -1, ByFire = -2, ByCurrent = -3;
    const float Farther = 0.4f;

    End end;
    float endTime, blownTo, flatAt;
    /// <summary>He stands as the beam has found him.</summary>
    bool isFrozen;
    /// <summary>How it lay there before it swelled.</summary>
    Vector3 slack;
    Color pale;

    /// <summary>What it is full of: the colour of its skin, only more so, and never so dark that it is lost on a floor at night.</summary>
    internal Color Goo
    {
        get
        {
            const float Rich = 2.1f, Bright = 0.9f, Least = 0.8f, Seen = 0.55f;
            if (!body) return Color.White;
            var (red, green, blue, _) = body.ColorOf("skin") * complexions[complexion];
            float grey = (red + green + blue) / 3, most = Strong(MathF.Max(red, MathF.Max(green, blue))), bright = MathF.Max(Bright, Least / MathF.Max(most, 0.1f));
            (red, green, blue) = (bright * Strong(red), bright * Strong(green), bright * Strong(blue));
            // blue and violet look darker than they are
            float seen = 0.3f * red + 0.59f * green + 0.11f * blue;
            return Color.Blend(new(red, green, blue), Color.White, MathF.Max(Seen - seen, 0) / (1 - seen));
            float Strong(float part) => MathF.Max(grey + (part - grey) * Rich, 0);
        }
    }

    /// <summary>The effect where a shot goes in: what it wears or is made of flies off.</summary>
    public string Struck = "fx_damage01";

    /// <summary>What a shot tears off: the colour of its clothes, or of its skin without them, and so dull that no shred is taken for fire, or a white one for popcorn. Dark cloth is lighter than it was worn, or its shreds would be flies.</summary>
    internal Color Lint
    {
        get
        {
            const float Grey = 0.45f, Worn = 0.85f, Brightest = 0.56f, Least = 0.36f;
            var (red, green, blue, _) = body && body.ColorOf("shirt") is var shirt && shirt != Color.White ? shirt : Goo;
            float light = (red + green + blue) / 3, worn = MathF.Min(Worn, Brightest / MathF.Max(light, 0.1f)), seen = light * worn;
            var dull = Color.Blend(new(red, green, blue), new(light, light, light), Grey);
            return Color.Blend(dull * worn, Color.White, MathF.Max(Least - seen, 0) / (1 - seen));
        }
    }

    /// <summary>The effect of the weapon that has just killed it; null for those that go in a way of their own.</summary>
    internal string? EndBy(int gun)
    {
        if (MainState != UNITACTION.death || end != End.None || !IsOneOfMany || BurstReach > 0) return null;
        endTime = 0;
        // bullets throw him as he lived, all else puts him out at once
        if (body && gun is (ByHammer or Info.GUNNUM_LAZER or ByFire or ByCurrent)) body.Dark = true;
        switch (gun)
        {
            case ByHammer:
                end = End.Flattened;
                flatAt = Tm.Position.Y;
                return "fx_end_hammer";
            case Info.GUNNUM_LAZER:
                end = End.Burnt;
                // he stays where he was hit, or comes straight down
                (throwSpeed, throwRise, isStruckDown, isFrozen) = (0, 0, false, false);
                HitFlash.Show(Object, HitFlash.Ashes);
                return "fx_end_beam";
            case Info.GUNNUM_SMG:
                end = End.Riddled;
                return "fx_end_burst";
            case Info.GUNNUM_SHOTGUN:
                end = End.Blown;
                // only what is seen of him: his money falls where he falls
                float way = MathF.Sign(throwSpeed);
                blownTo = IsWallWithin(2 * Farther * way) ? aside.X : aside.X + Farther * way;
                return "fx_end_pellets";
            case ByFire:
                end = End.Charred;
                HitFlash.Show(Object, HitFlash.Embers);
                return null;
            case ByCurrent:
                end = End.Shocked;
                return null;
            default:
                end = End.Spun;
                return gun == UnitPlayer.Revolver ? "fx_end_blast" : "fx_end_bullet";
        }
    }

    /// <summary>Its last burst, too, is where it is seen, in its own colour, and tells what killed it.</summary>
    internal void Paint(Effect burst, string name)
    {
        const float Broader = 1.4f;
        burst.Own = Goo;
        burst.Object.Position += new Vector3(SeenAside.X, 0, 0);
        bool isBroad = name == "SkillMesh_ZombieBoom_02";
        if (isBroad || name == "fx_death01")
        {
            burst.Recipe = end switch
            {
                End.Riddled => "fx_death01_burst",
                End.Blown => "fx_death01_pellets",
                End.Burnt => "fx_death01_beam",
                End.Flattened => "fx_death01_hammer",
                End.Charred => "fx_death01_fire",
                End.Shocked => "fx_death01_shock",
                _ => name
            };
            burst.Grain = isBroad && burst.Recipe != name ? Broader : 1;
        }
        // nobody comes down there
        else if (name == "fx_land" && end == End.Burnt) burst.Object.On = false;
        else if (name == "fx_death01_Base") burst.Recipe = end is End.Burnt or End.Charred ? "fx_death01_soot" : name;
    }

    /// <summary>Just before it bursts it trembles and swells like a balloon; what is charred shrinks, what is flat stays so, and of whom a beam has burnt nothing is left by then.</summary>
    void Swell()
    {
        const float Time = 0.4f, Tremble = 0.15f, Hum = 75, Higher = 1.8f;
        if (MainState != UNITACTION.death || !IsOneOfMany || BurstReach > 0 || end == End.Burnt || !tm_Chr || sc_ShowPlay is not { ShowData: { } show } play) return;
        int burst = show.Fx.FindIndex(static step => step.Fx == "fx_death01_Base");
        float part = burst < 0 ? 0 : 1 - (show.Fx[burst].StartTime - play.PlayTime) / Time;
        if (part <= 0)
        {
            slack = tm_Chr.LocalScale;
            if (body) pale = body.Tint;
            return;
        }
        part = MathF.Min(part, 1);
        (float fat, float hot) = end switch
        {
            End.Charred => (-0.2f, 0.3f),
            End.Flattened => (0.1f, 0.2f),
            End.Riddled => (0.4f, 0.5f),
            _ => (0.5f, 0.8f)
        };
        // it shivers from the start, and lies so flat that it has to rise more than it broadens
        float more = fat * MathF.Pow(part, 1.4f), shake = Tremble * MathF.Sqrt(part) * MathF.Sin(play.PlayTime * Hum);
        var whole = end is End.Flattened or End.Riddled ? slack : Vector3.Lerp(slack, modelSize, part);
        tm_Chr.LocalScale = whole * new Vector3(1 + more + shake, 1 + Higher * more - shake, 1 + more + shake);
        if (body) body.Tint = Color.Blend(pale, new(pale.R + hot, pale.G + hot, pale.B + hot * 0.4f), part * part);
    }

    void ShowEnd()
    {
        const float SpinTime = 0.42f, ShakeTime = 0.4f, BurnTime = 0.05f, StandTime = 0.2f, CrumbleTime = 0.45f, FlatTime = 0.07f, CharTime = 0.35f, ShockTime = 0.5f;
        if (end == End.None || !tm_Chr) return;
        endTime += Clock.Delta;
        switch (end)
        {
            case End.Spun when turn is null:
                float left = 1 - MathF.Min(endTime / SpinTime, 1);
                tm_Chr.LocalRotation = Turn.Degrees(0, 720 * left * left, 0) * stance;
                break;
            case End.Riddled:
                // each bullet shakes him, then he folds up
                float shaken = MathF.Min(endTime / ShakeTime, 1);
                if (turn is null) tm_Chr.LocalRotation = Turn.Degrees(0, 0, 16 * (1 - shaken) * MathF.Sin(endTime * 62)) * stance;
                tm_Chr.LocalScale = modelSize * Vector3.Lerp(Vector3.One, new(1.12f, 0.66f, 1.12f), shaken * shaken);
                break;
            case End.Burnt when body:
                // until his fall has begun, or it would begin after this
                if (!isFrozen && sc_UnitAnimation)
                {
                    isFrozen = sc_ShowPlay is { PlayTime: > 0 };
                    sc_UnitAnimation.Play("damage01", 0, 0, 0);
                }
                body.Charred = MathF.Min(endTime / BurnTime, 1);
                body.Crumbled = Math.Clamp((endTime - StandTime) / CrumbleTime, 0, 1);
                break;
            case End.Charred when body:
                body.Charred = MathF.Min(endTime / CharTime, 1);
                body.Tint = Color.Blend(new(2.4f, 1.1f, 0.3f), Color.White, body.Charred);
                break;
            case End.Shocked when body:
                bool lit = endTime < ShockTime && (int)(endTime * 24) % 2 == 0;
                body.Tint = lit ? new(1.9f, 2.3f, 3) : new(0.5f, 0.55f, 0.7f);
                break;
            case End.Flattened:
                float flat = MathF.Min(endTime / FlatTime, 1);
                tm_Chr.LocalScale = modelSize * Vector3.Lerp(Vector3.One, new(1.4f, 0.32f, 1.4f), flat);
                break;
        }
    }
}
