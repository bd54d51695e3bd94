// The last touch: glow, dark corners, grain. BLUR is put in while the picture is blurred, SCALED where it is not as large as the window, SHARP where there is time to enlarge it well, SMOOTH where edges can be smoothed.
#include "screen"
#include "smooth"
uniform sampler2D Picture;
uniform sampler2D Glow;
uniform sampler2D Soft;
uniform sampler2D Softer;
uniform vec4 Look;      // glow, dark corners, grain, exposure
uniform vec4 More;      // blur, seconds, the least contrast of an edge that is smoothed
uniform vec4 Size;      // of a pixel of the picture
uniform vec4 Softness;  // sizes of the soft pictures

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

#if defined(SCALED) && (defined(SHARP) || !defined(SMOOTH))
// Enlarged by a curve that keeps edges sharp.
vec3 sharp()
{
    vec2 p = uv / Size.xy, i = floor(p - 0.5) + 0.5, f = p - i;
    vec2 w0 = f * (-0.5 + f * (1.0 - 0.5 * f)), w1 = 1.0 + f * f * (1.5 * f - 2.5), w3 = f * f * (0.5 * f - 0.5), w2 = 1.0 - w0 - w1 - w3;
    vec2 w12 = w1 + w2, lo = (i - 1.0) * Size.xy, mid = (i + w2 / w12) * Size.xy, hi = (i + 2.0) * Size.xy;
    vec4 c = vec4(texture(Picture, vec2(mid.x, lo.y)).rgb, 1.0) * (w12.x * w0.y) + vec4(texture(Picture, vec2(lo.x, mid.y)).rgb, 1.0) * (w0.x * w12.y)
        + vec4(texture(Picture, mid).rgb, 1.0) * (w12.x * w12.y) + vec4(texture(Picture, vec2(hi.x, mid.y)).rgb, 1.0) * (w3.x * w12.y)
        + vec4(texture(Picture, vec2(mid.x, hi.y)).rgb, 1.0) * (w12.x * w3.y);
    return max(c.rgb / c.a, 0.0);
}
#elif defined(SCALED)
// Between the pixels, or their squares would show.
vec3 sharp()
{
    return texture(Picture, uv).rgb;
}
#else
vec3 sharp()
{
    return texelFetch(Picture, ivec2(gl_FragCoord.xy), 0).rgb;
}
#endif

#ifdef SMOOTH
// Blends along the edges of things. Several samples a pixel leave it the strongest ones: thin lines, dark beside light, would be stairs.
vec3 shown()
{
    const vec3 weight = vec3(0.3, 0.6, 0.1);
#ifdef SCALED
    #define AT(x, y) dot(texture(Picture, uv + vec2(x, y) * Size.xy).rgb, weight)
#else
    #define AT(x, y) dot(texelFetch(Picture, ivec2(gl_FragCoord.xy) + ivec2(x, y), 0).rgb, weight)
#endif
    vec3 c = sharp();
    float here = dot(c, weight), a = AT(-1, -1), b = AT(1, -1), d = AT(-1, 1), e = AT(1, 1);
    float low = min(here, min(min(a, b), min(d, e))), high = max(here, max(max(a, b), max(d, e)));
    if (high - low < More.z) return c;
    vec2 way = vec2(d + e - a - b, a + d - b - e);
    float least = min(abs(way.x), abs(way.y)) + max((a + b + d + e) * 0.03, 0.008);
    way = clamp(way / least, -6.0, 6.0) * Size.xy;
    return 0.5 * (textureLod(Picture, uv + way * 0.17, 0.0).rgb + textureLod(Picture, uv - way * 0.17, 0.0).rgb);
}
#else
#define shown sharp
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
