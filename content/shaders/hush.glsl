// While a boss is about, the town behind him has one calm tone, that of its own air: he and the gunner keep all colours and lights.
uniform float _Hush;   // 0 to 1, less for a crowd

// c is as the screen shows it; mist is how much lies right before it.
vec3 hushed(vec3 c, vec3 air, float by, float mist)
{
    const vec3 grey = vec3(0.35, 0.5, 0.15);
    float bright = dot(c, grey);
    // the air's hue is stronger here than in the distance, and what is brightest gives way first
    air = max(mix(vec3(dot(air, grey)), air, 1.6), 0.0);
    by = min(by * (0.72 + 0.16 * mist) * (1.0 + 0.7 * smoothstep(0.5, 0.8, bright)), 0.92);
    return mix(c, air * mix(0.38 + 0.5 * bright, 0.78, 0.75 * mist), _Hush * by);
}
