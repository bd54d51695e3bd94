// A body's bare shape, for who is seen through the giants before him. RIM makes it a little larger.
#include "common"

#ifdef VERTEX
void main()
{
    vec3 at, normal;
    toWorld(at, normal);
#ifdef RIM
    at += normalize(normal) * 0.013;
#endif
    gl_Position = toPicture(at);
}
#else
out vec4 result;

void main()
{
    result = vec4(_Object[3].rgb, 1.0);
}
#endif
