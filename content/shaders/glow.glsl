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
    float light = breath(at);
    if (cornerNormal.w < -0.9)
    {
        // an ember rises, wavers and goes out; it has its own time and pace in place of a normal
        float gone = fract(_Time * (0.2 + 0.2 * cornerNormal.y) + cornerNormal.x);
        at += vec3(0.05 * sin(gone * 9.0 + cornerNormal.x * 40.0), 0.75 * gone, 0.0);
        light = smoothstep(0.0, 0.08, gone) * (1.0 - gone);
    }
    gl_Position = toPicture(at);
    float still = calm(fought(gl_Position.xy / gl_Position.w)).x;
    shine = cornerColor.rgb * light * _Object[3].rgb * _Object[3].a * lane(floorOf(at), 1.0) * (1.0 - (0.2 + 0.6 * still) * _Hush * smoothstep(0.3, 0.7, at.z));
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
