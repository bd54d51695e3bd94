#ifdef FRAGMENT
// A small picture enlarged without corners.
vec3 smoothly(sampler2D level, vec2 at, vec2 size)
{
    vec2 p = at * size - 0.5, i = floor(p), f = p - i;
    vec2 w0 = (1.0 - f) * (1.0 - f) * (1.0 - f) / 6.0, w3 = f * f * f / 6.0;
    vec2 w1 = 2.0 / 3.0 - 0.5 * f * f * (2.0 - f), w2 = 1.0 - w0 - w1 - w3;
    vec2 a = w0 + w1, b = w2 + w3;
    vec2 lo = (i + w1 / a - 0.5) / size, hi = (i + 1.5 + w3 / b) / size;
    return (texture(level, lo).rgb * a.x + texture(level, vec2(hi.x, lo.y)).rgb * b.x) * a.y
        + (texture(level, vec2(lo.x, hi.y)).rgb * a.x + texture(level, hi).rgb * b.x) * b.y;
}
#endif
