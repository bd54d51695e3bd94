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
    gl_Position = toPicture(at);
    float still = calm(fought(gl_Position.xy / gl_Position.w)).x;
    shine = cornerColor.rgb * _Object[3].rgb * _Object[3].a * lane(at.y, 1.0) * (1.0 - (0.2 + 0.6 * still) * _Hush * smoothstep(0.3, 0.7, at.z));
}
#else
in vec3 shine;
out vec4 result;

void main()
{
    result = vec4(shine, 0.0);
}
#endif
