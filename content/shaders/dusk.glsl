// The night's other colour: it lies low over the horizon, stronger here than there, as over a town or before a moon.
uniform vec4 _Dusk;   // a: 0 for none

// p counts from the middle of the horizon, the picture being 6 wide; gone is how far the viewer has come.
float dusk(vec2 p, float gone)
{
    return _Dusk.a * exp(-2.6 * max(p.y, 0.0)) * (0.64 + 0.36 * sin(p.x * 0.85 + gone * 0.05));
}

// Half-way from blue to amber lies violet, not grey.
vec3 dusky(vec3 c, float much) { return mix(c, _Dusk.rgb, much) + much * (1.0 - much) * vec3(0.2, -0.12, 0.08); }
