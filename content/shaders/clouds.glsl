// A sea of cloud in three rows, the nearer the lower.
uniform vec4 _Land;   // height of the mountains, thickness of the cloud, 1 where morning comes in place of the lights, and at which x

// p counts from the middle of the horizon, the picture being 6 wide; gone is how far the viewer has come. What stands behind a row sinks into it.
vec3 clouds(vec3 c, vec2 p, float gone, int row)
{
    for (int i = row; i < 3; i++)
    {
        float n = float(i), along = (p.x + gone * (0.04 + 0.04 * n) + _Time * 0.015 * (n + 1.0)) * (2.4 - 0.5 * n) + n * 5.0;
        float top = -0.02 - 0.15 * n + 0.07 * abs(sin(along * 1.7)) + 0.04 * abs(sin(along * 4.1)) + 0.04 * sin(along * 0.6);
        c = mix(c, _FogColor.rgb * (1.22 - 0.14 * n) * mix(0.62, 1.0, exp((p.y - top) * 5.0)), smoothstep(-0.012, 0.012, top - p.y) * _Land.y);
    }
    return c;
}
