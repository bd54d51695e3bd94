// The floor on which the gunner is has the light: what lies below it, cellars and lower floors, stays behind that.
uniform vec4 _Lane;   // x: how high it is, y: 0 where nobody plays

// The brighter something is down there, the more it gives way.
float lane(float y, float bright)
{
    float below = 0.55 * _Lane.y * smoothstep(0.15, 0.6, _Lane.x - y);
    return (1.0 - below) / (1.0 + 1.6 * below * bright);
}
