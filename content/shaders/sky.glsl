// The night sky behind everything: _Color above, _FogColor where it meets the roofs, slow clouds between, and stars.
// SEA puts water below it, with the moon, the far shore and the dark lighthouse.
// HEIGHTS puts mountains and a sea of cloud there, with northern lights, the glow around a moon of the skyline, and the lighthouse on its crag as large as _Lights.a says.
#include "common"
#include "dusk"
#include "hush"

uniform vec4 _Color;
uniform vec4 _FogColor;
uniform sampler2D _Noise;

#ifdef VERTEX
out vec3 at;
out vec2 seen;

void main()
{
    vec3 normal;
    toWorld(at, normal);
    gl_Position = toPicture(at);
    seen = gl_Position.xy / gl_Position.w * 0.5 + 0.5;
}
#else
in vec3 at;
in vec2 seen;
out vec4 result;

#ifdef SEA
uniform vec4 _Sea;
uniform vec4 _Moon;    // a: 0 where clouds hide it
uniform float _Coast;  // 1 where hills and the lighthouse are in sight
uniform vec4 _MoonAt;  // xy: from the middle of the horizon
#define Moon _MoonAt.xy
#define Moonlight _Moon.rgb

float inside(float by) { return smoothstep(-0.004, 0.004, by); }

// p counts from the middle of the horizon, in units as they look on the street; gone is how far the viewer has come.
vec3 water(vec2 p, float gone)
{
    float near = -p.y, far = 1.0 / (near + 0.12);
    vec2 on = vec2(p.x * far * 0.11 + gone * 0.09, far * 1.1);
    float wave = texture(_Noise, on + vec2(_Time * 0.012, _Time * 0.02)).r + texture(_Noise, on * vec2(1.9, 2.3) - vec2(_Time * 0.02, _Time * 0.015)).r;
    vec3 c = mix(dusky(_FogColor.rgb, dusk(vec2(p.x, near * 1.2), gone)) * 0.82, _Sea.rgb, smoothstep(0.0, 0.75, near));
    c += _FogColor.rgb * (smoothstep(1.08, 1.2, wave) * 0.2 + (wave - 1.0) * 0.18);
    float path = smoothstep(0.16 + near * 0.75, 0.0, abs(p.x - Moon.x)) * _Moon.a;
    return c + Moonlight * path * (0.07 + 0.42 * smoothstep(1.2 - 0.2 * path, 1.3 - 0.2 * path, wave));
}

vec3 shore(vec3 c, vec2 p, float gone, float cloud)
{
    float moon = length(p - Moon);
    c += Moonlight * _Moon.a * 0.24 * exp(-moon * 3.4) * (0.7 + cloud);
    if (moon < 0.18 && _Moon.a > 0.0) c = mix(c, Moonlight * (0.72 + 0.34 * texture(_Noise, p * 0.55).r), inside(0.17 - moon) * (1.0 - 0.35 * cloud));
    if (_Coast <= 0.0) return c;

    float x = p.x + gone * 0.012;
    float hills = (0.17 + 0.05 * sin(x * 1.7) + 0.025 * sin(x * 4.3 + 1.0)) * smoothstep(0.1, -1.2, x);
    vec2 cell = floor(vec2(x, p.y) * 30.0);
    float lit = step(0.93, fract(sin(dot(cell, vec2(12.99, 78.23))) * 4375.85)) * smoothstep(0.34, 0.1, length(fract(vec2(x, p.y) * 30.0) - 0.5));
    c = mix(c, _FogColor.rgb * 0.68 + vec3(0.9, 0.6, 0.2) * lit, inside(hills - p.y));

    x -= 2.05;
    float cape = 0.2 * smoothstep(-0.75, -0.12, x) + 0.012 * sin(x * 19.0) + 0.03 * max(x, 0.0), y = p.y - 0.19;
    float wide = y < 0.44 ? 0.075 - y * 0.07 : y < 0.465 ? 0.07 : y < 0.54 ? 0.036 : (0.61 - y) * 0.8;
    vec3 paint = y > 0.44 ? vec3(0.5) : fract(y / 0.22) < 0.5 ? vec3(1.5, 1.35, 1.1) : vec3(1.25, 0.55, 0.5);
    c = mix(c, _FogColor.rgb * paint * (0.8 - x * 3.0), inside(wide - abs(x)) * step(0.0, y));
    return mix(c, _FogColor.rgb * 0.52, inside(cape - p.y));
}
#endif

#ifdef HEIGHTS
uniform vec4 _Lights;
uniform float _WayEnds;   // x of the stage's right end
uniform vec4 _Halo;       // xy: where the skyline has a moon, z: how large, 0 for none
uniform vec4 _Pass;       // as the skyline has it
uniform vec4 _Moon;       // its light
#include "clouds"
#include "morning"

float under(float by) { return smoothstep(-0.004, 0.004, by); }

float ridge(float x) { return abs(fract(x * 0.31) - 0.5) * 1.1 + abs(fract(x * 0.83 + 0.3) - 0.5) * 0.42 + abs(fract(x * 2.9) - 0.5) * 0.09; }

// p counts from the middle of the horizon, in units as they look on the way; gone is how far the viewer has come.
vec3 heights(vec3 c, vec2 p, float gone)
{
    if (_Land.z > 0.0)
    {
        // no sun yet: the warm colours lie low, and higher up the night keeps its clouds and stars
        vec2 from = vec2(p.x - _Land.w, max(p.y - 0.2, 0.0)) * vec2(1.6, 5.2);
        c = mix(air(from) * 0.92, c, smoothstep(2.0, 6.0, from.y) * 0.7);
    }
    else
    {
        float hem = p.y - 0.85 - 0.2 * sin(p.x * 0.9 + _Time * 0.07) - 0.08 * sin(p.x * 2.3 - _Time * 0.11);
        float rays = texture(_Noise, vec2(p.x * 0.45 + hem * 0.08 + _Time * 0.008, _Time * 0.004)).r;
        c += mix(_Lights.rgb, _Lights.brg, clamp(hem, 0.0, 1.0)) * smoothstep(-0.07, 0.05, hem) * exp(-max(hem, 0.0) * 2.6) * rays * rays * 1.3;
    }

    float x = p.x + gone * 0.02, peak = (ridge(x + 3.0) * 0.95 - 0.02) * _Land.x;
    vec3 far = mix(_FogColor.rgb * 0.9, mix(_Color.rgb, _FogColor.rgb, 0.5), smoothstep(0.0, 0.4, p.y));
    far += _FogColor.rgb * 0.4 * under(p.y - 0.42 - 0.03 * sin(x * 31.0) - 0.03 * sin(x * 13.0));
    c = mix(c, far, under(peak - p.y));

    if (_Lights.a > 0.0)
    {
        // where he is going: it comes into sight on the way, and stands before him at its end
        vec2 t = (p - vec2(0.4 + (_WayEnds - gone) * 0.058, 0.0)) / _Lights.a;
        float y = t.y - 0.4, wide = y < 0.66 ? 0.115 - y * 0.065 : y < 0.7 ? 0.11 : y < 0.83 ? 0.06 : (0.95 - y) * 0.7;
        vec3 paint = y > 0.66 ? vec3(0.1, 0.12, 0.2) : fract(y / 0.33) < 0.5 ? vec3(0.74, 0.74, 0.8) : vec3(0.62, 0.2, 0.24);
        if (y > 0.71 && y < 0.81 && fract(t.x * 25.0) > 0.25) paint = _FogColor.rgb * 0.8;
        c = mix(c, mix(paint * (0.8 - t.x * 3.0), _FogColor.rgb, 0.22), under(wide - abs(t.x)) * step(0.0, y));
        float crag = 0.42 - max(abs(t.x) - 0.2, 0.0) * 0.75 + 0.05 * (ridge(t.x * 9.0) - 0.4);
        c = mix(c, mix(_FogColor.rgb * 0.5, _Color.rgb * 0.9, smoothstep(-0.3, 0.4, t.y)), under(crag - t.y));
    }

    return _Land.y > 0.0 ? clouds(c, p, gone, 0) : c;
}
#endif

void main()
{
#ifdef SEA
    float aside = dot(_Camera[0], vec4(at, 1.0)) / _Camera[0].x;
    vec2 p = vec2(aside, at.y + 4.4) / 6.0;
    if (p.y < 0.0)
    {
        result = vec4(hushed(water(p, at.x - aside), _FogColor.rgb, vec2(0.45, 0.9), fought(seen * 2.0 - 1.0)), 1.0);
        return;
    }
    float up = smoothstep(-0.1, 1.1, p.y);
#else
    float aside = dot(_Camera[0], vec4(at, 1.0)) / _Camera[0].x;
    vec2 p = vec2(aside / 6.0, mix((seen.y - 0.54) * 3.4, (at.y + 6.0) / 6.0, 0.15));
    float up = smoothstep(0.3, 1.05, seen.y);
#endif
    float low = dusk(p, at.x - aside);
    vec3 c = dusky(mix(_FogColor.rgb, _Color.rgb, up), low);
    vec2 way = at.xy * 0.012 + vec2(_Time * 0.002, 0.0);
    float cloud = texture(_Noise, way * vec2(1.0, 2.6)).r * 0.65 + texture(_Noise, way * vec2(2.3, 6.1) - _Time * 0.001).r * 0.35;
    cloud = smoothstep(0.46, 0.8, cloud);
    // clouds are lit from below
    c += mix(_FogColor.rgb, _Dusk.rgb, min(1.6 * low, 1.0)) * cloud * 0.42 * (1.0 - 0.55 * up);

    vec2 cell = floor(at.xy * 0.9), in_cell = fract(at.xy * 0.9) - 0.5;
    vec3 h = fract(vec3(cell.xyx) * vec3(0.1031, 0.1030, 0.0973));
    h += dot(h, h.yzx + 33.33);
    h = fract((h.xxy + h.yzz) * h.zyx);
    float star = step(0.72, h.x) * smoothstep(0.07, 0.0, length(in_cell - (h.yz - 0.5) * 0.7));
    c += star * (0.5 + 0.4 * sin(_Time * (0.6 + h.y) + h.z * 40.0)) * up * (1.0 - cloud) * vec3(0.85, 0.92, 1.0);
#ifdef SEA
    c = shore(c, p, at.x - aside, cloud);
#endif
#ifdef HEIGHTS
    float gone = at.x - aside;
    if (_Halo.z > 0.0)
    {
        // where the skyline puts what hardly moves
        vec2 viewer = -vec2(_Camera[0].w / _Camera[0].x, _Camera[1].w / _Camera[1].y), on = (seen * 2.0 - 1.0) * 1.7;
        on = vec2(on.x * _Camera[1].y / _Camera[0].x + (viewer.x - _Pass.x) * _Pass.y * 0.2, on.y - 0.15 + 0.025 * viewer.y);
        float off = max(length(on - _Halo.xy) / _Halo.z - 1.0, 0.0);
        c += mix(_FogColor.rgb, _Moon.rgb, 0.35) * (0.6 * exp(-5.0 * off) + 0.35 * exp(-1.4 * off));
    }
    // the horizon sinks a little as he climbs
    c = heights(c, p, gone);
#endif
    result = vec4(hushed(c, _FogColor.rgb, vec2(0.45, 0.9), fought(seen * 2.0 - 1.0)), 1.0);
}
#endif
