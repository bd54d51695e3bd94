// A body's shape in one colour, larger than the body by the breadth of its line. A fire beside the body colours what is light of it.
// EDGE runs from the light above and behind a body to the dark at its feet.
#define RIM
#include "common"

uniform vec4 _Beside[2];     // as for the body itself

#ifdef VERTEX
out vec3 way;
out float up;

void main()
{
    vec3 at;
    toWorld(at, way);
    way = normalize(way);
    up = (at.y - _Object[1].w) / _Object[1].y;
    float breadth = _Depth.z;
#ifdef EDGE
    // light is broader than its shade
    breadth *= 1.0 + 0.5 * smoothstep(0.0, 0.7, way.y);
#endif
    gl_Position = toPicture(at + way * breadth);
}
#else
in vec3 way;
in float up;   // about 0.5 at the top of a head
out vec4 result;

void main()
{
    vec3 c = _Object[3].rgb;
    float turned = smoothstep(0.1, 0.8, dot(way.xy, _Beside[0].xy) + 0.3 * _Beside[0].z) * _Beside[1].a;
#ifdef EDGE
    c = mix(c * 0.07, c * 0.78 + 0.12, smoothstep(-0.1, 0.75, way.y + 1.2 * (up - 0.25)));
#else
    turned *= c.r;
#endif
    result = vec4(mix(c, sqrt(_Beside[1].rgb), 0.85 * turned), 1.0);
}
#endif
