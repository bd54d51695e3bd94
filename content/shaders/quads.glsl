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
// how much of the mark is gone, and how sharp its edge is
out vec2 wear;
out float wet;

void main()
{
    vec4 q = vec4(cornerAt, 1.0);
    spot = cornerSpot;
    color = vec4(cornerColor.rgb * 2.0, cornerColor.a);
    add = cornerMore.x;
    // halfway to wet is a mark that rises slowly from its edge to its middle
    wear = cornerMore.z > 0.0 ? vec2(cornerMore.z, cornerMore.w > 0.25 && cornerMore.w < 0.75 ? 16.0 : 6.0) : vec2(0.0, 1.0);
    wet = step(0.75, cornerMore.w);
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
in vec2 wear;
in float wet;
out vec4 result;

void main()
{
    vec4 mark = texture(Marks, spot);
    float cover = clamp((mark.r - wear.x) * wear.y, 0.0, 1.0) * color.a;
    float most = max(color.r, max(color.g, color.b));
    // however a mark is turned, its light side is the upper one
    vec2 up = dFdy(spot) * vec2(8.0, 7.0), lean = mark.ba * 2.0 - 1.0039;
    float side = dot(lean, up) * inversesqrt(dot(up, up) + 1e-12) * (1.0 - add);
    vec3 c = color.rgb * (1.0 + 0.5 * side - 0.12 * dot(lean, lean) * (1.0 - add));
    c = min(c + mark.g * clamp(1.0 + 5.0 * side, 0.0, 2.0) * (0.25 + 0.45 * add) * most, 1.0);
    // what is wet has a dark side, and a white glint where it leans towards the upper left
    vec2 right = dFdx(spot) * vec2(8.0, 7.0), glint = vec2(dot(lean, right) * inversesqrt(dot(right, right) + 1e-12) + 0.2, side - 0.5);
    c = c * (1.0 - wet * 0.5 * clamp(0.1 - 1.1 * side, 0.0, 1.0)) + wet * (0.5 + 0.8 * most) * clamp(1.0 - 8.0 * dot(glint, glint), 0.0, 1.0);
    // and a light rim above, by which it is seen on a dark floor
    c += wet * (0.1 + 0.5 * most) * smoothstep(0.3, 0.85, dot(lean, lean)) * clamp(0.5 + 1.2 * side, 0.0, 1.0);
    // light covers a part of what is behind, or many lights together would lose their colour
    result = vec4(c * cover, cover * (1.0 - add * (1.0 - 0.55 * min(most, 1.0))));
}
#endif
