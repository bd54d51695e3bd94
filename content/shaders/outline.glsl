// A body's shape in one colour, larger than the body by the breadth of its line.
#define RIM
#include "common"

#ifdef VERTEX
void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    gl_Position = toPicture(at + normalize(normal) * _Depth.z);
}
#else
out vec4 result;

void main()
{
    result = vec4(_Object[3].rgb, 1.0);
}
#endif
