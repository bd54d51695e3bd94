// The floor on which the gunner is has the light: what lies below it, cellars and lower floors, stays behind that.
uniform float _Lane;    // how high it is
uniform float _Plays;   // 0 in films, and where nobody plays

// The ground that is cut open right below his feet is no lower floor: its light belongs to his.
float floorOf(vec3 at) { return mix(at.y, max(at.y, _Lane), smoothstep(-0.76, -0.82, at.z) * smoothstep(1.3, 0.9, _Lane - at.y)); }

// The brighter something is down there, the more it gives way.
float lane(float y, float bright)
{
    float below = 0.42 * _Plays * smoothstep(0.15, 0.38, _Lane - y);
    // and what is dark on his own floor comes forward
    return (1.0 - below) / (1.0 + 5.5 * below * bright) * (1.0 + (0.6 * _Plays - below) / (1.0 + 30.0 * bright));
}
