// Lit surfaces: dark by themselves, carved out by lamps, sinking into fog.
// WORN gives it stains, GROUND makes it wet, SHADE lets it fade towards its sides and around the gunner,
// WATER gives it waves and shores, STUDIO puts it into the even light of a window's picture.
#include "common"
#include "painted"
#include "lane"
#include "hush"

uniform vec4 _Lights[24];    // place and 1 / reach, then colour, of each light; a: the height of the ground on which its pool lies
uniform vec4 _Reaching;      // x: how many of them reach it
uniform vec4 _Above;
uniform vec4 _Below;
uniform vec4 _Rim;
uniform vec4 _Sun;           // a: 0 for none
uniform vec4 _SunAt;         // w: how much of its depth counts
uniform vec4 _Fog;
uniform vec4 _FogRange;      // where it begins, thickness, height of mist, wetness of the ground
uniform vec4 _Color;
uniform float _Recede;       // 1 in a fight, more before a boss: what stands behind it steps back
#if defined(WORN) || defined(WATER)
uniform sampler2D _Noise;
uniform float _Wear;
#endif
#if defined(SHADE) || defined(WATER)
#define SIDES
uniform float _Global_PlayerLight_x;
uniform float _Global_PlayerLight_y;
#endif

#ifdef VERTEX
out vec3 at, normal;
out vec4 color;
#ifdef SIDES
out vec2 side;
#endif

void main()
{
    toWorld(at, normal);
#ifdef SIDES
    side = cornerAt.xy;
#endif
    color = painted();
#ifndef SKINNED
    color.rgb *= breath(at);
#endif
    gl_Position = toPicture(at);
}
#else
in vec3 at, normal;
in vec4 color;
out vec4 result;
#ifdef SIDES
in vec2 side;   // x: -0.5 to 0.5
#endif

void main()
{
    vec3 n = normalize(normal);
    vec3 base = color.rgb * color.rgb * _Color.rgb;
#ifdef STUDIO
    vec3 light = mix(vec3(0.34, 0.36, 0.46), vec3(0.62, 0.64, 0.72), n.y * 0.5 + 0.5);
    light += vec3(1.25, 1.15, 0.98) * max(dot(n, vec3(-0.42, 0.58, -0.70)), 0.0);
    float edge = 1.0 + n.z;
    vec3 c = base * light;
    c += vec3(0.20, 0.26, 0.40) * (edge * edge * edge * 0.6) * (0.2 + base);
#else
#ifdef WORN
    vec2 side = abs(n.y) > 0.7 ? at.xz : abs(n.x) > 0.7 ? at.zy : at.xy;
    vec4 worn = texture(_Noise, side * 0.23 + 0.37 * at.z);
    base *= 1.0 + _Wear * (0.8 * worn.r + 0.25 * worn.g - 0.55);
    // clouds pass before the moon: on the roofs of the town its light comes and goes
    if (at.z > 2.0 && abs(color.a - 0.9) < 0.02) base *= 0.62 + 0.9 * texture(_Noise, at.xy * vec2(0.045, 0.08) + vec2(0.012 * _Time, 0.1 * at.z)).r;
#endif
#ifdef SHADE
    vec3 light = vec3(0.0);
#else
    vec3 light = mix(_Below.rgb, _Above.rgb, n.y * 0.5 + 0.5);
    light *= light * 1.6;
#endif
#ifdef GROUND
    float wet = _FogRange.w * (0.3 + 0.7 * smoothstep(0.3, 0.6, worn.a));
    // a kerb's front holds no water, so nothing is mirrored there
    wet *= 0.25 + 0.75 * max(n.y, 0.0);
    float middle = 1.0 - 1.7 * (at.z - 0.05) * (at.z - 0.05);
    vec3 pool = vec3(0.0), mirrored = vec3(0.0);
    base *= 1.0 - 0.5 * wet;
#endif
#ifdef WATER
    vec2 on = vec2(at.x * 0.16, at.z * 0.3 + at.y * 0.9);
    float wave = texture(_Noise, on + _Time * vec2(0.02, 0.035)).r + texture(_Noise, on * 1.9 - _Time * vec2(0.045, 0.02)).r - 1.0;
    float crest = smoothstep(0.035, 0.0, abs(wave - 0.05)), up = max(n.y, 0.0);
    float shore = (0.5 - abs(side.x)) * _Object[0].x - 0.16 - 0.09 * sin(at.z * 4.0 + _Time * 1.3) + 0.3 * wave;
    base *= 1.3 - 0.85 * up + wave;
    vec3 mirrored = (_Fog.rgb * _Fog.rgb + _Rim.rgb * _Rim.rgb * 0.4) * ((0.12 + 0.14 * smoothstep(-0.9, 1.0, at.z)) * up + 0.06 + crest * (0.3 + 0.8 * up));
    mirrored += _Rim.rgb * 0.5 * smoothstep(0.1, 0.03, shore);
#endif
    for (int i = 0; i < int(_Reaching.x); i++)
    {
        vec4 l = _Lights[2 * i];
        vec3 way = l.xyz - at;
        // no roots: this runs for every light in every pixel
        float away = dot(way.xy, way.xy), near = max(1.0 - away * l.w * l.w - 0.5 * max(-way.z - 4.5, 0.0), 0.0);
        near *= near;
        float facing = clamp(dot(n, way) * 1.5 / (0.5 + away + way.z * way.z), 0.0, 1.0);
        light += _Lights[2 * i + 1].rgb * (near * near * (0.35 + 0.65 * facing));
#ifdef GROUND
        // a lamp lays a round pool of its own colour on the ground, which fades evenly
        vec4 hue = _Lights[2 * i + 1];
        float aside = way.x * way.x, spot = abs(at.y - hue.a) < 0.2 ? max(middle - 1.1 * aside, 0.0) : 0.0;
        pool += hue.rgb * (spot * spot);
        // and whatever shines stands in wet ground as a narrow gleam
        aside = max(1.0 - 9.0 * aside, 0.0);
        mirrored += hue.rgb * (max(1.0 - abs(way.y) * l.w, 0.0) * aside * aside);
#endif
#ifdef WATER
        float glint = clamp(1.0 - abs(way.x + 2.0 * wave) * 1.7, 0.0, 1.0);
        mirrored += _Lights[2 * i + 1].rgb * (up * max(1.0 - abs(way.y) * l.w, 0.0) * glint * glint * (0.5 + crest));
#endif
    }
#ifdef SHADE
    // lamps and shots cut their pools out of the dark
    float pool = 1.0 / (1.0 + dot(light, vec3(0.4)));
#endif
    float deep = max(at.z - _FogRange.x, 0.0);
    light *= 1.0 - min(deep * 0.19, 0.75);
    // many flashes in one place leave a wall its colours, and a lamp leaves snow its shades
    float most = max(light.r, max(light.g, light.b));
    light /= 1.0 + max(max(0.4 * most - 0.88, 0.9 * most * base.g - 0.6), 0.0);
#ifdef GROUND
    // outside the lamps' pools it is darker than who walks on it
    light *= 0.6 + 0.4 * smoothstep(1.0, 4.0, most);
#endif
    if (_Sun.a > 0.0)
    {
        vec3 way = (_SunAt.xyz - at) * vec3(1.0, 1.0, _SunAt.w);
        float lit = clamp(dot(n, way) * inversesqrt(dot(way, way)) * 0.8 + 0.2, 0.0, 1.0);
        light += _Sun.rgb * (_Sun.a * lit);
    }
    vec3 c = base * light;
#ifdef GROUND
    mirrored = (_Fog.rgb * _Fog.rgb * 0.25 + mirrored * (0.5 * wet)) * wet;
    // dark boards show it as well as pale ones, which don't burn out in it; red ones don't turn it red, but their grain shows through
    c = mix(c, vec3(dot(c, vec3(0.35, 0.5, 0.15))) * (0.4 + 0.6 * pool / (0.01 + max(pool.r, max(pool.g, pool.b)))), min(0.25 * pool.g, 0.5));
    c += pool * (base + base.g) * (0.3 * max(n.y, 0.0) / ((0.15 + base.g) * (1.0 + 2.5 * c.g)));
#endif
#if defined(GROUND) || defined(WATER)
    c += mirrored / (2.0 + max(mirrored.r - 1.0, 0.0));
#endif

    // cool light on edges and tops lifts things from the dark
    float edge = 1.0 + n.z;
    vec3 rim = _Rim.rgb;
    c += rim * rim * (edge * edge * (0.0875 + 0.2625 * max(n.y, 0.0))) * (0.15 + base);
#endif

#ifdef WORN
    // the edge that a floor turns to the viewer is calmer than who walks behind it
    c /= 1.0 + 2.8 * smoothstep(-0.4, -0.72, at.z) * dot(c, vec3(0.35, 0.5, 0.15));
#endif
    c = mix(c, base * 3.0, color.a);
    c = mix(c, _Object[4].rgb * 1.5, _Object[4].a);
#ifndef STUDIO
    float fog = 1.0 - exp(-deep * _FogRange.y);
    // what lies on the ground is lit by the street, and brighter than the air above
    float mist = (1.0 - fog) * step(0.01, _FogRange.z) * clamp(1.0 - at.y / max(_FogRange.z, 0.01), 0.0, 0.8) * clamp(deep * 1.5 - 0.5, 0.0, 1.0);
    // the sun has dried it
    mist *= 1.0 - _Sun.a;
    c = mix(c, _Fog.rgb * _Fog.rgb * (1.0 + 0.7 * mist), (fog + mist) * (1.0 - 0.6 * color.a));
    // the brighter a wall is, the more it gives way; what shines goes on burning, but not the town behind, whose haze shines at 0.9
    float town = step(2.0, at.z) * step(0.88, color.a) * step(color.a, 0.92);
    float behind = _Recede * smoothstep(0.3, 0.7, at.z) * max(1.0 - 2.8 * color.a, 0.7 * town), bright = dot(c, vec3(0.35, 0.5, 0.15));
    // and cooler, so that the warm colours are those of who fights
    // the farther away, the less it belongs to a floor: from above one looks over the whole town
    float floorAt = mix(floorOf(at), max(at.y, _Lane), smoothstep(1.3, 2.5, at.z));
    float hue = 1.0 - min(c.r, min(c.g, c.b)) / max(max(c.r, max(c.g, c.b)), 0.001);
    c *= mix(vec3(1.0), vec3(0.72, 0.88, 1.06), min(behind, 1.0) * (1.0 - 0.75 * hue)) * (pow(0.72 / (1.0 + 1.5 * bright), behind) * lane(floorAt, bright));
#endif
    float alpha = _Object[3].a;
#ifdef SHADE
    // no room is black: walls and furniture stand in the air of the place
    c = _Fog.rgb * _Fog.rgb * 0.12 + vec3(0.003, 0.006, 0.012);
    alpha *= 0.66 * pool * smoothstep(0.0, 1.2, (0.5 - abs(side.x)) * _Object[0].x);
    alpha *= 0.25 + 0.75 * smoothstep(0.45, 1.25, length(at.xy - vec2(_Global_PlayerLight_x, _Global_PlayerLight_y - 0.15)));
#endif
#ifdef WATER
    alpha *= smoothstep(0.0, 0.02, shore);
    // it runs over the edge, here farther down than there
    float down = (0.03 - side.y) * 5.5, film = 0.1 + 0.45 * texture(_Noise, vec2(at.x * 0.83, _Time * 0.07)).r + 0.45 * texture(_Noise, vec2(at.x * 0.31, 0.4 - _Time * 0.05)).r;
    alpha *= mix(1.0, smoothstep(down - 0.1, down + 0.3, film), max(-n.z, 0.0));
#endif
    c = toScreen(c);
#if !defined(STUDIO) && !defined(SHADE)
    if (_Hush > 0.0)
    {
        // cellars are dark anyway, and what he can take or climb stands before the town
        float street = max(smoothstep(-0.3, 0.0, at.y - _Lane), step(2.0, at.z));
        vec4 here = vec4(at, 1.0);
        vec2 seen = vec2(dot(_Camera[0], here), dot(_Camera[1], here)) / dot(_Camera[3], here);
        float by = smoothstep(0.58, 0.75, at.z) * street;
        vec3 still = hushed(c, _Fog.rgb, vec2(by, by * by * by), fought(seen));
        // a lit window keeps three quarters of its light: it lights the room as well
        c = max(still, c * (0.75 * smoothstep(0.3, 0.6, color.a) * (1.0 - town)));
    }
#endif
    result = vec4(c * alpha, alpha);
}
#endif
