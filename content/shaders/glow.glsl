// Light in the air: added to the picture. What doesn't shine of it darkens what is behind: shade on the ground.
#include "common"
#include "lane"
#include "hush"

#ifdef VERTEX
out vec3 shine;
out float shade;

void main()
{
    vec3 at, normal;
    toWorld(at, normal);
    gl_Position = toPicture(at);
    float still = calm(fought(gl_Position.xy / gl_Position.w)).x;
    shine = cornerColor.rgb * _Object[3].rgb * _Object[3].a * lane(floorOf(at), 1.0) * (1.0 - (0.2 + 0.6 * still) * _Hush * smoothstep(0.3, 0.7, at.z));
    shade = (1.0 - cornerColor.a) * _Object[3].a;
}
#else
in vec3 shine;
in float shade;
out vec4 result;

void main()
{
    // a light covers a part of what is behind, or several in one place would burn it out
    result = vec4(shine, max(shade, 0.8 * min(max(shine.r, max(shine.g, shine.b)), 1.0)));
}
#endif
