// A camera's filter: red and blue drift apart towards the edges, by _Amount.
#include "screen"
uniform sampler2D Picture;
uniform vec4 _Amount;

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
    vec2 drift = (uv - 0.5) * 0.012 * _Amount.x;
    result = texture(Picture, uv);
    result.r = texture(Picture, uv + drift).r;
    result.b = texture(Picture, uv - drift).b;
}
#endif
