// The colours of the air around a sun that is about to rise, or has: p is counted from its place on the horizon.
const vec3 Gold = vec3(1.0, 0.74, 0.36), Orange = vec3(0.95, 0.47, 0.27), Rose = vec3(0.68, 0.29, 0.41), Violet = vec3(0.31, 0.2, 0.47), Night = vec3(0.08, 0.13, 0.35);

// Away from the sun the night sinks lower.
vec3 air(vec2 p)
{
    float up = p.y * (1.0 + 0.035 * abs(p.x)) + 0.055 * abs(p.x);
    vec3 c = mix(Gold, Orange, smoothstep(0.0, 1.1, up));
    c = mix(c, Rose, smoothstep(0.8, 2.1, up));
    c = mix(c, Violet, smoothstep(1.7, 3.5, up));
    c = mix(c, Night, smoothstep(2.9, 5.6, up));
    return c + vec3(0.5, 0.3, 0.1) * exp(-1.1 * length(p * vec2(0.7, 1.0)));
}
