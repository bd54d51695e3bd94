// Particles, lines and trails: each a part of the picture of marks.
uniform vec4 _Camera[4];
uniform sampler2D Marks;

#ifdef VERTEX
layout(location = 0) in vec3 cornerAt;
layout(location = 1) in vec2 cornerSpot;
layout(location = 3) in vec4 cornerColor;
layout(location = 6) in vec4 cornerMore;
out vec2 spot;
out vec4 color;
out float add;

void main()
{
    vec4 q = vec4(cornerAt, 1.0);
    spot = cornerSpot;
    color = vec4(cornerColor.rgb * 2.0, cornerColor.a);
    add = cornerMore.x;
    gl_Position = vec4(dot(_Camera[0], q), dot(_Camera[1], q), dot(_Camera[2], q), dot(_Camera[3], q));
    // at its place in the picture, but with the depth of a nearer point
    if (cornerMore.y > 0.0)
    {
        q.z -= 2.0 * cornerMore.y;
        gl_Position.z = dot(_Camera[2], q) / dot(_Camera[3], q) * gl_Position.w;
    }
}
#else
in vec2 spot;
in vec4 color;
in float add;
out vec4 result;

void main()
{
    vec4 mark = texture(Marks, spot);
    float cover = mark.r * color.a;
    float most = max(color.r, max(color.g, color.b));
    vec3 c = min(color.rgb + mark.g * (0.25 + 0.45 * add) * most, 1.0);
    // light covers a part of what is behind, or many lights together would lose their colour
    result = vec4(c * cover, cover * (1.0 - add * (1.0 - 0.55 * min(most, 1.0))));
}
#endif
