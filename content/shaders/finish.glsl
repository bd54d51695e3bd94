// The last touch: glow, dark corners, grain. BLUR is put in while the picture is blurred, SCALED where it is not as large as the window, SMOOTH where edges need it.
#include "screen"
#include "smooth"
uniform sampler2D Picture;
uniform sampler2D Glow;
uniform sampler2D Soft;
uniform sampler2D Softer;
uniform vec4 Look;      // glow, dark corners, grain, exposure
uniform vec4 More;      // blur, seconds
uniform vec4 Size;      // of a pixel of the picture
uniform vec4 Softness;  // sizes of the soft pictures

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

#if defined(SMOOTH)
// Blends along the edges of things, where the picture has one sample a pixel.
vec3 shown()
{
    const vec3 weight = vec3(0.3, 0.6, 0.1);
#ifdef SCALED
    // between the pixels too, or their squares would show
    #define AT(x, y) texture(Picture, uv + vec2(x, y) * Size.xy).rgb
#else
    #define AT(x, y) texelFetch(Picture, ivec2(gl_FragCoord.xy) + ivec2(x, y), 0).rgb
#endif
    vec3 c = AT(0, 0);
    float here = dot(c, weight);
    float a = dot(AT(-1, -1), weight), b = dot(AT(1, -1), weight), d = dot(AT(-1, 1), weight), e = dot(AT(1, 1), weight);
    vec2 way = vec2(d + e - a - b, a + d - b - e);
    float least = min(abs(way.x), abs(way.y)) + max((a + b + d + e) * 0.03, 0.008);
    way = clamp(way / least, -6.0, 6.0) * Size.xy;
    vec3 near = 0.5 * (texture(Picture, uv + way * 0.17).rgb + texture(Picture, uv - way * 0.17).rgb);
    float low = min(here, min(min(a, b), min(d, e))), high = max(here, max(max(a, b), max(d, e)));
    return high - low < 0.04 ? c : near;
}
#elif defined(SCALED)
// Enlarged by a curve that keeps edges sharp.
vec3 shown()
{
    vec2 p = uv / Size.xy, i = floor(p - 0.5) + 0.5, f = p - i;
    vec2 w0 = f * (-0.5 + f * (1.0 - 0.5 * f)), w1 = 1.0 + f * f * (1.5 * f - 2.5), w3 = f * f * (0.5 * f - 0.5), w2 = 1.0 - w0 - w1 - w3;
    vec2 w12 = w1 + w2, lo = (i - 1.0) * Size.xy, mid = (i + w2 / w12) * Size.xy, hi = (i + 2.0) * Size.xy;
    vec4 c = vec4(texture(Picture, vec2(mid.x, lo.y)).rgb, 1.0) * (w12.x * w0.y) + vec4(texture(Picture, vec2(lo.x, mid.y)).rgb, 1.0) * (w0.x * w12.y)
        + vec4(texture(Picture, mid).rgb, 1.0) * (w12.x * w12.y) + vec4(texture(Picture, vec2(hi.x, mid.y)).rgb, 1.0) * (w3.x * w12.y)
        + vec4(texture(Picture, vec2(mid.x, hi.y)).rgb, 1.0) * (w12.x * w3.y);
    return max(c.rgb / c.a, 0.0);
}
#else
vec3 shown()
{
    return texelFetch(Picture, ivec2(gl_FragCoord.xy), 0).rgb;
}
#endif

void main()
{
    vec3 c = shown();
#ifdef BLUR
    c = mix(mix(c, smoothly(Soft, uv, Softness.xy), min(More.x, 1.0)), smoothly(Softer, uv, Softness.zw), max(More.x - 1.0, 0.0));
#endif
    vec3 glow = texture(Glow, uv).rgb * Look.x;
    c += glow * (1.0 - 0.5 * c);

    vec2 q = (uv - 0.5) * vec2(1.0, 0.9);
    c *= Look.w * (1.0 - Look.y * smoothstep(0.06, 0.4, dot(q, q)));

    vec2 p = fract(gl_FragCoord.xy * vec2(0.1031, 0.1030) + More.y);
    p += dot(p, p.yx + 33.33);
    c += (fract((p.x + p.y) * p.x) - 0.5) * Look.z;
    result = vec4(c, 1.0);
}
#endif
