// What stands on the horizon: unlit, and so far away that it moves slowly as he walks: each third of a stage sees another part of it. A corner's z says how far, from 0 to 4.
// AAAAAA is the colour of the fog there; what glows keeps its own, under the tint.
// SEA: it stands on the water of that sky. CLOUDS: its feet are in that sky's clouds.
#include "common"
#include "dusk"
#include "hush"

uniform vec4 _FogColor;
uniform vec4 _Pass;   // xy: the middle of the stage, and how fast the horizon passes
uniform sampler2D _Noise;

#ifdef CLOUDS
#ifdef VERTEX
out vec3 inSky;
#else
in vec3 inSky;
#include "clouds"
#endif
#endif

#ifdef VERTEX
out vec4 color;   // a: 0 for what shines
out vec2 fight, ground;

void main()
{
    vec3 p = cornerAt;
    vec2 viewer = -vec2(_Camera[0].w / _Camera[0].x, _Camera[1].w / _Camera[1].y);
    vec4 deep = toPicture(vec3(viewer, 40.0 + 3.0 * p.z));
    // in steps, so that a clock stays on its tower
    float pace = p.z < 2.45 ? 1.0 : p.z < 3.25 ? 0.85 : p.z < 3.87 ? 0.5 : 0.2;
    p.x -= (viewer.x - _Pass.x) * _Pass.y * pace;
#ifdef SEA
    p.y += 0.517 - viewer.y / 6.0;
    gl_Position = vec4(p.x * _Camera[0].x, p.y * _Camera[1].y, deep.z / deep.w, 1.0);
#else
    // the horizon sinks a little as he climbs, and no camera comes nearer to it
    p.y += 0.15 - 0.025 * viewer.y;
    gl_Position = vec4(p.x * _Camera[0].x / _Camera[1].y, p.y, 0.0, 1.7);
    gl_Position.z = deep.z / deep.w * gl_Position.w;
#endif
#ifdef CLOUDS
    // where this point of the picture lies on the sky's own plane
    vec2 seen = gl_Position.xy / gl_Position.w;
    vec4 middle = toPicture(vec3(viewer, 60.0));
    vec2 on = (seen * middle.w - vec2(0.0, middle.y)) / vec2(_Camera[0].x, _Camera[1].y);
    inSky = vec3(on.x / 6.0, mix((seen.y * 0.5 - 0.04) * 3.4, (viewer.y + on.y + 6.0) / 6.0, 0.15), viewer.x);
#endif

    fight = fought(gl_Position.xy / gl_Position.w);

    float facing = 0.77 + 0.5 * dot(cornerNormal.xyz, vec3(-0.7, 0.5, -0.5));
    vec3 far = _FogColor.rgb * cornerColor.rgb * 1.5 * facing;
    // mist lies in the valleys, not on what is close below
    far = mix(far, _FogColor.rgb * 0.8, 0.75 * min(cornerAt.z, 1.0) * smoothstep(0.3, -0.45, cornerAt.y));
    // the farther away it is, the more of the air's own light lies before it
    far = mix(far, _Dusk.rgb * 0.85, 0.35 * smoothstep(2.4, 4.0, cornerAt.z) * dusk(p.xy, viewer.x));
    color = vec4(mix(far, cornerColor.rgb * _Object[3].rgb, cornerColor.a), 1.0 - cornerColor.a);
    // meadows, woods and slopes lie across, and no two of them alike
    ground = cornerAt.xy * vec2(0.22, 0.62) + cornerAt.z * 0.37;
}
#else
in vec4 color;
in vec2 fight, ground;
out vec4 result;

void main()
{
    // no hill and no wall is of one colour: moonlight lies on it here and not there, and wanders with the clouds
    float light = 0.62 * texture(_Noise, ground).r + 0.38 * texture(_Noise, ground * vec2(1.3, 0.9) + vec2(0.006 * _Time, 0.0)).r - 0.5;
    vec3 land = color.rgb * (1.0 + 1.1 * light * color.a);
#ifdef CLOUDS
    result = vec4(hushed(clouds(land, inSky.xy, inSky.z, 1), _FogColor.rgb, vec2(0.45, 0.9), fight), 1.0);
#else
    result = vec4(hushed(land, _FogColor.rgb, vec2(0.45, 0.9), fight), 1.0);
#endif
}
#endif
