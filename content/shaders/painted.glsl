// The colours with which a surface of the world was made.
#ifdef VERTEX
uniform float _Dark;    // 1: what would shine is dark glass

vec4 painted()
{
    vec4 color = vec4(cornerColor.rgb * _Object[3].rgb, cornerColor.a);
    return mix(color, vec4(color.rgb * 0.16 + vec3(0.08, 0.11, 0.2), 0.0), _Dark * step(0.01, color.a));
}
#endif
