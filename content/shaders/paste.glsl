// Lays a picture over the window, pixel on pixel.
#include "screen"
uniform sampler2D Picture;
uniform vec4 From;      // the pixel of the window at its lower left corner

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
    result = texelFetch(Picture, ivec2(gl_FragCoord.xy) - ivec2(From.xy), 0);
}
#endif
