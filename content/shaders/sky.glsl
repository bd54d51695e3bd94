// The night sky behind everything: _Color above, _FogColor where it meets the roofs, slow clouds between, and stars.
// SEA puts water below it, with the moon, the far shore and the dark lighthouse.
#include "common"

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
uniform vec4 _Moon;
const vec2 Moon = vec2(0.75, 0.62);
#define Moonlight _Moon.rgb

float inside(float by) { return smoothstep(-0.004, 0.004, by); }

// p counts from the middle of the horizon, in units as they look on the street; gone is how far the viewer has come.
vec3 water(vec2 p, float gone)
{
    float near = -p.y, far = 1.0 / (near + 0.12);
    vec2 on = vec2(p.x * far * 0.11 + gone * 0.09, far * 1.1);
    float wave = texture(_Noise, on + vec2(_Time * 0.012, _Time * 0.02)).r + texture(_Noise, on * vec2(1.9, 2.3) - vec2(_Time * 0.02, _Time * 0.015)).r;
    vec3 c = mix(_FogColor.rgb * 0.82, _Sea.rgb, smoothstep(0.0, 0.75, near));
    c += _FogColor.rgb * (smoothstep(1.08, 1.2, wave) * 0.2 + (wave - 1.0) * 0.18);
    float path = smoothstep(0.16 + near * 0.75, 0.0, abs(p.x - Moon.x));
    return c + Moonlight * path * (0.07 + 0.42 * smoothstep(1.2 - 0.2 * path, 1.3 - 0.2 * path, wave));
}

vec3 shore(vec3 c, vec2 p, float gone, float cloud)
{
    float moon = length(p - Moon);
    c += Moonlight * 0.24 * exp(-moon * 3.4) * (0.7 + cloud);
    if (moon < 0.18) c = mix(c, Moonlight * (0.72 + 0.34 * texture(_Noise, p * 0.55).r), inside(0.17 - moon) * (1.0 - 0.35 * cloud));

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

void main()
{
#ifdef SEA
    float aside = dot(_Camera[0], vec4(at, 1.0)) / _Camera[0].x;
    vec2 p = vec2(aside, at.y + 4.4) / 6.0;
    if (p.y < 0.0)
    {
        result = vec4(water(p, at.x - aside), 1.0);
        return;
    }
    float up = smoothstep(-0.1, 1.1, p.y);
#else
    float up = smoothstep(0.3, 1.05, seen.y);
#endif
    vec3 c = mix(_FogColor.rgb, _Color.rgb, up);
    vec2 way = at.xy * 0.012 + vec2(_Time * 0.002, 0.0);
    float cloud = texture(_Noise, way * vec2(1.0, 2.6)).r * 0.65 + texture(_Noise, way * vec2(2.3, 6.1) - _Time * 0.001).r * 0.35;
    cloud = smoothstep(0.46, 0.8, cloud);
    c += _FogColor.rgb * cloud * 0.42 * (1.0 - 0.55 * up);

    vec2 cell = floor(at.xy * 0.9), in_cell = fract(at.xy * 0.9) - 0.5;
    vec3 h = fract(vec3(cell.xyx) * vec3(0.1031, 0.1030, 0.0973));
    h += dot(h, h.yzx + 33.33);
    h = fract((h.xxy + h.yzz) * h.zyx);
    float star = step(0.72, h.x) * smoothstep(0.07, 0.0, length(in_cell - (h.yz - 0.5) * 0.7));
    c += star * (0.5 + 0.4 * sin(_Time * (0.6 + h.y) + h.z * 40.0)) * up * (1.0 - cloud) * vec3(0.85, 0.92, 1.0);
#ifdef SEA
    c = shore(c, p, at.x - aside, cloud);
#endif
    result = vec4(c, 1.0);
}
#endif
