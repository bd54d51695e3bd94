// Light in the air: added to the picture.
#include "common"
#include "lane"
#include "hush"

#ifdef VERTEX
out vec3 shine;

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    shine = cornerColor.rgb * _Object[3].rgb * _Object[3].a * lane(at.y, 1.0) * (1.0 - 0.8 * _Hush * smoothstep(0.3, 0.7, at.z));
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
