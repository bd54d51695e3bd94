// The night sky behind everything: _Color above, _FogColor where it meets the roofs, slow clouds between, and stars.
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

void main()
{
    float up = smoothstep(0.3, 1.05, seen.y);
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
    result = vec4(c, 1.0);
}
#endif
