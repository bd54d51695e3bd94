// A camera's filter: each pixel becomes the mean of four that lie _PixelSizeX and _PixelSizeY around it.
#include "screen"
uniform sampler2D Picture;
uniform vec4 _PixelSizeX;
uniform vec4 _PixelSizeY;

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
    result = vec4(0.0);
    for (int corner = 0; corner < 4; corner++)
        result += 0.25 * texture(Picture, uv + (vec2(corner & 1, corner >> 1) * 2.0 - 1.0) * vec2(_PixelSizeX.x, _PixelSizeY.x));
}
#endif
