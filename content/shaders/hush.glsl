// While a boss is about, the town behind him has one calm tone, that of its own air: he and the gunner keep all colours and lights.
uniform float _Hush;   // 0 to 1, less for a crowd

// c is as the screen shows it.
vec3 hushed(vec3 c, vec3 air, float by)
{
    const vec3 grey = vec3(0.35, 0.5, 0.15);
    // the air's hue is stronger here than in the distance
    air = max(mix(vec3(dot(air, grey)), air, 1.6), 0.0);
    return mix(c, air * (0.38 + 0.5 * dot(c, grey)), 0.72 * _Hush * by);
}
