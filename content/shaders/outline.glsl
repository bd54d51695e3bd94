// A body without light or shadow, for who is seen through those before him. RIM makes it larger by _Width, and of one colour.
#include "common"

#ifdef VERTEX
#ifdef RIM
uniform float _Width;
#endif
out vec3 color;

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
#ifdef RIM
    at += normalize(normal) * _Width;
    color = _Object[3].rgb;
#else
    color = cornerColor.rgb * (1.15 + 0.25 * normalize(normal).y);
#endif
    gl_Position = toPicture(at);
}
#else
in vec3 color;
out vec4 result;

void main()
{
    result = vec4(color, 1.0);
}
#endif
