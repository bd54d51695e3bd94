// Light in the air: added to the picture.
#include "common"
#include "lane"

#ifdef VERTEX
out vec3 shine;

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    shine = cornerColor.rgb * _Object[3].rgb * _Object[3].a * lane(at.y, 1.0);
    gl_Position = toPicture(at);
}
#else
in vec3 shine;
out vec4 result;

void main()
{
    result = vec4(shine, 0.0);
}
#endif
