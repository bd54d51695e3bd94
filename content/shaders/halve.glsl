// A picture of half the size, softly.
#include "screen"
uniform sampler2D Picture;
uniform vec4 Pixel;

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main()
{
    vec2 d = Pixel.xy;
    vec3 c = texture(Picture, uv + d).rgb + texture(Picture, uv - d).rgb
        + texture(Picture, uv + vec2(d.x, -d.y)).rgb + texture(Picture, uv + vec2(-d.x, d.y)).rgb;
    result = vec4(min(c * 0.25, vec3(12.0)), 1.0);
}
#endif
