// A body's shape in one colour, larger than the body by the breadth of its line. A fire beside the body colours what is light of it.
// A line that is light runs out on the side that the light doesn't reach.
// EDGE runs from the light above and behind a body to the dark at its feet.
#define RIM
#include "common"

uniform vec4 _Beside[2];     // as for the body itself

#ifdef VERTEX
out vec3 way;
out float up;
out float lit;

void main()
{
    vec3 at;
    toWorld(at, way);
    way = normalize(way);
    lit = 1.0;
    up = (at.y - _Object[1].w) / _Object[1].y;
    float breadth = _Depth.z;
#ifdef EDGE
    // light is broader than its shade
    breadth *= 1.0 + 0.5 * smoothstep(0.0, 0.7, way.y) * (1.0 - 0.5 * _Object[4].g);
#else
    // z: where it begins, under the dark line
    if (_Object[4].z > 0.0)
    {
        lit = smoothstep(-0.6, 0.75, dot(way.xy, _Object[4].xy) + 0.5 * dot(way.xy, _Beside[0].xy) * _Beside[1].a);
        breadth = mix(_Object[4].z, breadth, 0.35 + 0.95 * lit);
    }
#endif
    gl_Position = toPicture(at + way * breadth);
}
#else
in vec3 way;
in float up;   // about 0.5 at the top of a head
in float lit;
out vec4 result;

void main()
{
    vec3 c = _Object[3].rgb;
    float turned = smoothstep(0.1, 0.8, dot(way.xy, _Beside[0].xy) + 0.3 * _Beside[0].z) * _Beside[1].a;
#ifdef EDGE
    // g: a friend's is of one colour all round, whatever burns beside him
    c = mix(mix(c * 0.07, c * 0.78 + 0.12, smoothstep(-0.1, 0.75, way.y + 1.2 * (up - 0.25)) * _Object[3].a), c * (0.8 + 0.2 * smoothstep(-0.6, 0.5, way.y)), _Object[4].g);
    turned *= _Object[3].a * (1.0 - _Object[4].g);
#else
    c *= mix(0.42, 1.0, lit);
    turned *= c.r;
#endif
    result = vec4(mix(c, sqrt(_Beside[1].rgb), 0.85 * turned), 1.0);
}
#endif
