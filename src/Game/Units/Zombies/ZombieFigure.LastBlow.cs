using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the last blow does to the body tells which weapon it was.</summary>
sealed partial class ZombieFigure
{
    /// <summary>The effect where the blow strikes, the last burst, and by how much the body swells and glows before that.</summary>
    sealed class End(string? effect, string? burst = null, float fat = 0.5f, float hot = 0.8f)
    {
        internal readonly string? Effect = effect, Burst = burst;
        internal readonly float Fat = fat, Hot = hot;
    }

    static readonly End spun = new("fx_end_bullet"), blasted = new("fx_end_blast"), riddled = new("fx_end_burst", "fx_death01_burst", 0.4f, 0.5f), blown = new("fx_end_pellets", "fx_death01_pellets"),
        burnt = new("fx_end_beam", "fx_death01_beam"), flattened = new("fx_end_hammer", "fx_death01_hammer", 0.1f, 0.2f), charred = new(null, "fx_death01_fire", -0.2f, 0.3f), shocked = new(null, "fx_death01_shock");

    /// <summary>Stand among the kinds of guns for what else kills.</summary>
    internal const int ByHammer = -1, ByFire = -2, ByCurrent = -3;

    End? end;
    /// <summary>How long ago it was, and where the blow takes him: along x, or the height that he keeps.</summary>
    float endTime, endsAt;

    /// <summary>The effect of the weapon that has just killed it; null for those that go in a way of their own.</summary>
    internal string? EndBy(int gun)
    {
        const float Farther = 0.4f;
        if (!IsDead || end is not null || !IsOneOfMany || unit.BurstReach > 0) return null;
        end = gun switch
        {
            ByHammer => flattened,
            ByFire => charred,
            ByCurrent => shocked,
            Info.GUNNUM_LAZER => burnt,
            Info.GUNNUM_SMG => riddled,
            Info.GUNNUM_SHOTGUN => blown,
            UnitPlayer.Revolver => blasted,
            _ => spun
        };
        // only what is seen of him: his money falls where he falls
        float way = Farther * unit.FliesTo;
        endsAt = end == flattened ? Object.Position.Y : unit.IsWallWithin(2 * way) ? aside.X : aside.X + way;
        if (end == burnt || end == charred) HitFlash.Show(Object, end == burnt ? HitFlash.Ashes : HitFlash.Embers);
        return end.Effect;
    }

    /// <summary>Its last burst, too, is where it is seen, in its own colour, and tells what killed it.</summary>
    internal void Paint(Effect burst, string name)
    {
        const float Broader = 1.4f;
        burst.Own = Goo;
        burst.Object.Position += new Vector3(Aside.X, 0, 0);
        bool isBroad = name == "SkillMesh_ZombieBoom_02";
        if (isBroad || name == "fx_death01") (burst.Recipe, burst.Grain) = (end?.Burst ?? name, isBroad && end?.Burst is not null ? Broader : 1);
        // nobody comes down there
        else if (name == "fx_land" && end == burnt) burst.Object.On = false;
        else if (name == "fx_death01_Base") burst.Recipe = end == burnt || end == charred ? "fx_death01_soot" : name;
    }

    Look LastBlow()
    {
        const float SpinTime = 0.42f, ShakeTime = 0.4f, BurnTime = 0.05f, StandTime = 0.2f, CrumbleTime = 0.45f, FlatTime = 0.07f, CharTime = 0.35f, ShockTime = 0.5f;
        if (end is null) return Look.Plain;
        // he stands as the beam has found him, whatever his death would have him do
        if (end == burnt && endTime < BurnTime && acts) acts.Play("damage01", 0, 0, 0);
        endTime += Clock.Delta;
        if (end == riddled)
        {
            // each bullet shakes him, then he folds up
            float shaken = MathF.Min(endTime / ShakeTime, 1);
            return Look.Plain with { Scale = Vector3.Lerp(Vector3.One, new(1.12f, 0.66f, 1.12f), shaken * shaken), Turn = Spin(0, 16 * (1 - shaken) * MathF.Sin(endTime * 62)) };
        }
        if (end == flattened) return Look.Plain with { Scale = Vector3.Lerp(Vector3.One, new(1.4f, 0.32f, 1.4f), MathF.Min(endTime / FlatTime, 1)) };
        if (end == shocked) return Look.Plain with { Tint = endTime < ShockTime && (int)(endTime * 24) % 2 == 0 ? new(1.9f, 2.3f, 3) : new(0.5f, 0.55f, 0.7f) };
        if (end == spun || end == blasted)
        {
            float left = 1 - MathF.Min(endTime / SpinTime, 1);
            return Look.Plain with { Turn = Spin(720 * left * left, 0) };
        }
        if (!body || end == blown) return Look.Plain;
        body.Charred = MathF.Min(endTime / (end == burnt ? BurnTime : CharTime), 1);
        if (end == charred) return Look.Plain with { Tint = Color.Blend(new(2.4f, 1.1f, 0.3f), Color.White, body.Charred) };
        body.Crumbled = Math.Clamp((endTime - StandTime) / CrumbleTime, 0, 1);
        return Look.Plain;

        // who steps round is too heavy for it
        Quaternion Spin(float round, float over) => turn is null ? Turn.Degrees(0, round, over) : Quaternion.Identity;
    }

    /// <summary>Just before it bursts it trembles and swells like a balloon; what is charred shrinks, what is flat stays so, and of whom a beam has burnt nothing is left by then.</summary>
    Look Swelling()
    {
        const float Time = 0.4f, Tremble = 0.15f, Hum = 75, Higher = 1.8f;
        if (!IsDead || !IsOneOfMany || unit.BurstReach > 0 || end == burnt || unit.sc_ShowPlay is not { ShowData: { } show } play) return Look.Plain;
        int burst = show.Fx.FindIndex(static step => step.Fx == "fx_death01_Base");
        float part = burst < 0 ? 0 : MathF.Min(1 - (show.Fx[burst].StartTime - play.PlayTime) / Time, 1);
        if (part <= 0) return Look.Plain;
        // it shivers from the start, and lies so flat that it has to rise more than it broadens
        var how = end ?? spun;
        float more = how.Fat * MathF.Pow(part, 1.4f), shake = Tremble * MathF.Sqrt(part) * MathF.Sin(play.PlayTime * Hum), hot = how.Hot * part * part;
        return Look.Plain with { Scale = new(1 + more + shake, 1 + Higher * more - shake, 1 + more + shake), Tint = new(1 + hot, 1 + hot, 1 + 0.4f * hot) };
    }
}
