// The floor on which the gunner is has the light: what lies below it, cellars and lower floors, stays behind that.
uniform vec4 _Lane;   // x: how high it is, y: 0 where nobody plays

float lane(float y) { return 1.0 - 0.62 * _Lane.y * smoothstep(0.15, 0.6, _Lane.x - y); }
