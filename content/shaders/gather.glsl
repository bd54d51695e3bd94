// The glow around what is bright, from the small pictures.
#include "screen"
#include "smooth"
uniform sampler2D Level0;
uniform sampler2D Level1;
uniform sampler2D Level2;
uniform sampler2D Level3;
uniform vec4 Size;

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

vec3 bright(vec3 c)
{
    float most = max(c.r, max(c.g, c.b));
    return c * (max(most - 0.5, 0.0) / max(most, 0.001));
}

void main()
{
    vec3 c = bright(texture(Level0, uv).rgb) * 0.25 + bright(texture(Level1, uv).rgb) * 0.3
        + bright(smoothly(Level2, uv, Size.xy)) * 0.3 + bright(smoothly(Level3, uv, Size.zw)) * 0.35;
    result = vec4(c, 1.0);
}
#endif
