// The sky while the sun comes up, with hills in the haze: its object stands on the horizon, where the sun is.
// SEA draws the water below that sky instead, which mirrors it.
#include "common"

#ifdef VERTEX
out vec2 from;   // counted from the sun's place on the horizon

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    from = cornerAt.xy;
    gl_Position = toPicture(at);
}
#else
uniform sampler2D _Noise;
in vec2 from;
out vec4 result;

#include "morning"

float ridge(float x, float seed) { return 0.55 + 0.25 * sin(x * 0.63 + seed) + 0.13 * sin(x * 1.7 + seed * 3.0) + 0.04 * sin(x * 5.3 + seed); }

// The farther, the more of the air's colour is in them; at their feet lies haze.
vec3 hills(vec3 c, vec2 p)
{
    float aside = abs(p.x + 0.4);
    float far = ridge(p.x, 1.0) * smoothstep(1.3, 5.0, aside) * 1.25, near = ridge(p.x * 1.3, 4.0) * smoothstep(3.6, 8.5, aside) * 1.5;
    vec3 haze = mix(air(vec2(p.x, 0.12)), Rose, 0.3);
    c = mix(c, mix(haze, vec3(0.42, 0.25, 0.43), smoothstep(-0.1, 0.9, p.y)), smoothstep(0.0, 0.03, far - p.y));
    return mix(c, mix(haze * 0.85, vec3(0.23, 0.16, 0.35), smoothstep(-0.25, 0.6, p.y)), smoothstep(0.0, 0.025, near - p.y));
}

#ifdef SEA
void main()
{
    float near = -from.y, far = 1.0 / (near + 0.16);
    vec2 on = vec2(from.x * far * 0.07, far * 0.62);
    float wave = texture(_Noise, on + _Time * vec2(0.006, 0.012)).r + texture(_Noise, on * vec2(2.1, 2.7) - _Time * vec2(0.012, 0.008)).r - 1.0;
    vec2 mirrored = vec2(from.x + wave * near, near * (1.3 + 1.2 * wave) + 0.02);
    vec3 c = hills(air(mirrored), mirrored) * mix(0.74, 0.56, smoothstep(0.0, 1.6, near));
    c = mix(c, vec3(0.09, 0.14, 0.34), smoothstep(-0.3, 2.6, near) * 0.8);
    c *= 1.0 + 0.6 * wave;
    // the sun's way across: whole far out, then only on the crests
    float way = smoothstep(0.34 + 0.42 * near, 0.0, abs(from.x + 0.3 * wave));
    c += vec3(1.0, 0.62, 0.26) * way * (0.22 * exp(-near) + 0.95 * smoothstep(0.02, 0.2, wave + 0.1 * way));
    result = vec4(c * _Object[3].rgb, 1.0);
}
#else
void main()
{
    vec3 c = air(from);
    // streaks of cloud, lit from below
    vec2 on = from * vec2(0.022, 0.13) + vec2(_Time * 0.0012, 0.0);
    float cloud = texture(_Noise, on).r * 0.7 + texture(_Noise, on * vec2(2.7, 2.3)).r * 0.3;
    float below = texture(_Noise, on - vec2(0.0, 0.028)).r * 0.7 + texture(_Noise, on * vec2(2.7, 2.3) - vec2(0.0, 0.04)).r * 0.3;
    float thick = smoothstep(0.5, 0.72, cloud) * smoothstep(0.3, 1.4, from.y);
    vec3 lit = mix(vec3(1.0, 0.55, 0.34), vec3(0.75, 0.33, 0.45), smoothstep(1.0, 4.5, from.y + 0.1 * abs(from.x)));
    c = mix(c, mix(c * 0.74 + vec3(0.05, 0.02, 0.07), lit, smoothstep(-0.02, 0.1, cloud - below)), thick * 0.75);

    // the last stars
    vec2 cell = floor(from * 1.6), in_cell = fract(from * 1.6) - 0.5;
    vec3 h = fract(vec3(cell.xyx) * vec3(0.1031, 0.1030, 0.0973));
    h += dot(h, h.yzx + 33.33);
    h = fract((h.xxy + h.yzz) * h.zyx);
    c += step(0.8, h.x) * smoothstep(0.05, 0.0, length(in_cell - (h.yz - 0.5) * 0.7)) * smoothstep(3.4, 5.6, from.y) * (1.0 - thick) * (0.4 + 0.3 * sin(_Time * (0.6 + h.y) + h.z * 40.0));
    result = vec4(hills(c, from) * _Object[3].rgb, 1.0);
}
#endif
#endif
