#ifdef VERTEX
layout(location = 0) in vec3 cornerAt;
out vec2 uv;

void main()
{
    uv = cornerAt.xy * 0.5 + 0.5;
    gl_Position = vec4(cornerAt.xy, 0.0, 1.0);
}
#endif
