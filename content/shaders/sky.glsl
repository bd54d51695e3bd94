// The sky: darkest above, the town's haze below, clouds that drift, a few stars.
#include "common"
uniform vec4 _Color;
uniform vec4 _FogColor;
uniform sampler2D _Noise;

#ifdef VERTEX
out vec2 spot;

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    gl_Position = toPicture(at);
    spot = gl_Position.xy / gl_Position.w;
}
#else
in vec2 spot;
out vec4 result;

void main()
{
    float high = clamp(spot.y * 0.5 + 0.5, 0.0, 1.0);
    vec4 cloud = texture(_Noise, spot * vec2(0.22, 0.30) + vec2(_Time * 0.0015, 0.1));
    vec3 c = mix(_FogColor.rgb, _Color.rgb, pow(high, 0.7));
    c *= 0.72 + 0.55 * cloud.r * (1.0 - 0.5 * high);
    result = vec4(c, 1.0);
}
#endif
