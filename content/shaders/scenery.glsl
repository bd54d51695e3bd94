// Lit surfaces: dark by themselves, carved out by lamps, sinking into fog.
#include "common"

uniform vec4 _Lights[24];    // place and 1 / reach, then colour, of each light
uniform vec4 _Above;
uniform vec4 _Below;
uniform vec4 _Rim;
uniform vec4 _Fog;
uniform vec4 _FogRange;      // where it begins, thickness, height of mist, wetness of the ground
uniform vec4 _Color;
uniform vec4 _CameraPos;
uniform float _Wear;         // how worn the surface looks
uniform float _Ground;       // 1 for what gets wet and mirrors
uniform sampler2D _Noise;

#ifdef VERTEX
out vec3 at, normal;
out vec4 color;

void main()
{
    toWorld(at, normal);
    color = cornerColor;
    gl_Position = toPicture(at);
}
#else
in vec3 at, normal;
in vec4 color;
out vec4 result;

void main()
{
    vec3 n = normalize(normal);
    vec3 base = color.rgb * color.rgb * _Object[3].rgb * _Object[3].rgb * _Color.rgb;
    float mirror = 0.0;
#ifndef SKINNED
    vec2 side = abs(n.y) > 0.7 ? at.xz : abs(n.x) > 0.7 ? at.zy : at.xy;
    vec4 worn = texture(_Noise, side * 0.23 + 0.37 * at.z);
    base *= mix(1.0, 0.45 + 0.9 * worn.r + 0.25 * (worn.g - 0.5), _Wear);
    if (_Ground > 0.5 && n.y > 0.5)
    {
        float puddle = smoothstep(0.35, 0.75, worn.a) * _FogRange.w;
        base *= 1.0 - 0.45 * _FogRange.w - 0.2 * puddle;
        mirror = (0.35 * _FogRange.w + 0.65 * puddle);
    }
#endif
    vec3 light = mix(_Below.rgb * _Below.rgb, _Above.rgb * _Above.rgb, n.y * 0.5 + 0.5) * 1.6;
    int count = int(_Object[5].x);
    for (int i = 0; i < count; i++)
    {
        vec4 l = _Lights[2 * i];
        vec3 way = l.xyz - at;
        float near = max(1.0 - length(way.xy) * l.w, 0.0);
        float facing = max(dot(n, normalize(way)), 0.0);
        light += _Lights[2 * i + 1].rgb * (near * near * (0.35 + 0.65 * facing));
    }
    float deep = max(at.z - _FogRange.x, 0.0);
    light *= mix(1.0, 0.25, min(deep * 0.25, 1.0));
    vec3 c = base * light;

    // cool light on edges and tops lifts things from the dark
    float edge = 1.0 + n.z;
    c += _Rim.rgb * _Rim.rgb * (edge * edge * (0.25 + 0.75 * max(n.y, 0.0)) * 0.35) * (0.15 + base);

    c = mix(c, base * 3.0, color.a);
    c = mix(c, _Object[4].rgb * 1.5, _Object[4].a);

    float fog = 1.0 - exp(-deep * _FogRange.y);
    c = mix(c, _Fog.rgb * _Fog.rgb, fog * (1.0 - 0.6 * color.a));
    result = vec4(c, mirror);
    if (_Object[3].a < 1.0) result = vec4(c * _Object[3].a, _Object[3].a);
}
#endif
