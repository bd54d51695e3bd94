// A body's shape in one colour, larger than the body by the breadth of its line. A fire beside the body colours what is light of it.
// A line that is light runs out on the side that the light doesn't reach.
// EDGE takes no light from what burns beside the body. Where it is light itself, it is so on the upper side.
#define RIM
#include "common"

uniform vec4 _Beside[2];     // as for the body itself

#ifdef VERTEX
out vec3 way;
out float lit;

void main()
{
    vec3 at;
    toWorld(at, way);
    way = normalize(way);
    lit = 1.0;
    float breadth = _Depth.z;
#ifdef EDGE
    // it grows across the picture, hardly into it, so that a box has as broad a line as a ball
    way = normalize(way * vec3(1.0, 1.0, 0.35));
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
in float lit;
out vec4 result;

void main()
{
    vec3 c = _Object[3].rgb;
#ifndef EDGE
    c *= mix(0.42, 1.0, lit);
    float turned = smoothstep(0.1, 0.8, dot(way.xy, _Beside[0].xy) + 0.3 * _Beside[0].z) * _Beside[1].a * c.r;
    c = mix(c, sqrt(_Beside[1].rgb), 0.85 * turned);
#else
    c = mix(c, _Object[4].gba, smoothstep(-0.5, 0.6, normalize(way).y));
#endif
    result = vec4(c, 1.0) * _Object[3].a;
}
#endif
