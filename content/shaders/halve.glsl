// A smaller picture: with a Step of half a pixel of the large one, a quarter of its size, else half.
#include "screen"
uniform sampler2D Picture;
uniform vec4 Step;

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
#ifdef QUARTER
    vec2 d = Step.xy;
    result = (texture(Picture, uv + d) + texture(Picture, uv - d) + texture(Picture, uv + vec2(d.x, -d.y)) + texture(Picture, uv + vec2(-d.x, d.y))) * 0.25;
#else
    result = texture(Picture, uv);
#endif
}
#endif
