// The last touch: mirrored lamps, glow, blur, tone, dark corners, grain.
#include "screen"
uniform sampler2D Picture;
uniform sampler2D Glow;
uniform sampler2D Soft;
uniform sampler2D Softer;
uniform vec4 Look;      // glow, dark corners, grain, exposure
uniform vec4 More;      // blur, wetness, seconds, width / height

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

float hash(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1030) + More.z * 0.017);
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

void main()
{
    vec4 here = texture(Picture, uv);
    vec3 c = here.rgb;
    if (here.a > 0.01)
    {
        // what stands behind wet ground shows in it, upside down
        vec2 up = uv + vec2(0.004 * sin(uv.y * 400.0 + uv.x * 90.0 + More.z * 3.0), 0.10 + 0.05 * here.a);
        c += texture(Soft, up).rgb * here.a * 0.5 + texture(Softer, up + vec2(0.0, 0.08)).rgb * here.a * 0.35;
    }
    if (More.x > 0.0)
        c = mix(mix(c, texture(Soft, uv).rgb, min(More.x, 1.0)), texture(Softer, uv).rgb, max(More.x - 1.0, 0.0));
    c += texture(Glow, uv).rgb * Look.x;

    vec2 q = (uv - 0.5) * vec2(1.0, 0.9);
    c *= Look.w * (1.0 - Look.y * smoothstep(0.1, 0.62, dot(q, q) * 1.6));

    // the brightest channel is bent, the others keep their share: the hue stays
    float most = max(c.r, max(c.g, c.b));
    float bent = most * (1.0 + most * 0.15) / (0.72 + most);
    c *= bent / max(most, 0.0001);
    c = mix(c, vec3(bent), smoothstep(1.5, 8.0, most) * 0.6);
    c = sqrt(max(c, 0.0));
    c += (hash(gl_FragCoord.xy) - 0.5) * Look.z;
    result = vec4(c, 1.0);
}
#endif
