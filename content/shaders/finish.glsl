// The last touch: glow, dark corners, grain. BLUR is put in while the picture is blurred, SCALED where it is not as large as the window.
#include "screen"
#include "smooth"
uniform sampler2D Picture;
uniform sampler2D Glow;
uniform sampler2D Soft;
uniform sampler2D Softer;
uniform vec4 Look;      // glow, dark corners, grain, exposure
uniform vec4 More;      // blur, seconds
uniform vec4 Size;      // of the soft pictures

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
#ifdef SCALED
    vec3 c = texture(Picture, uv).rgb;
#else
    vec3 c = texelFetch(Picture, ivec2(gl_FragCoord.xy), 0).rgb;
#endif
#ifdef BLUR
    c = mix(mix(c, smoothly(Soft, uv, Size.xy), min(More.x, 1.0)), smoothly(Softer, uv, Size.zw), max(More.x - 1.0, 0.0));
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
