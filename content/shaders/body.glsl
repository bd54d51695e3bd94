// Somebody's body, painted as a toy is: its own colours, one light side, one shade side and a thin rim. A place and its lamps only tint them.
// STUDIO puts it into the even light of a window's picture.
#include "common"
#include "painted"

uniform vec4 _Rim;
uniform vec4 _Sun;           // a: 0 for none
uniform vec4 _SunAt;         // w: how much of its depth counts
uniform vec4 _Fog;
uniform vec4 _FogRange;      // where it begins, thickness
uniform vec4 _Color;
uniform vec4 _Shade;         // the hue of the place
uniform vec4 _Own;           // the light that the living have to themselves
uniform vec4 _Gloom;         // x: how dark the room is in which it stands, y: how much it stands in its own light, z: how much haze lies before it, w: how far it has the strong colours of the living, 1 for the one who is played
uniform vec4 _Beside[2];     // xy: the way to the lamp or fire beside the body, z: how far it burns right behind it, w: how much the body keeps to its own few colours; then the light's colour, a: how strong it is
uniform vec4 _Struck;        // xy: where it was hit, from its own place, y: 0 for nowhere; z: how far it is charred, w: above which height it has crumbled away, 0 for nowhere
uniform vec4 _Behind;        // xy: where the gunner is seen before it, z: how far he shades it there

#ifdef VERTEX
out vec3 at, normal;
out vec4 color;
out vec2 stuff;
out float fold;

void main()
{
    toWorld(at, normal);
    stuff = cornerBones.zw / vec2(255.0, 127.5) - vec2(0.0, 1.0);
    // folds lie aslant round the body as it was made, so they go along with every limb
    vec3 made = cornerAt * 13.5;
    fold = dot(made, vec3(0.55, 1.0, 0.3)) + 0.2 * sin(made.x * 4.4 - made.z * 5.7);
    color = painted();
    gl_Position = toPicture(at);
}
#else
in vec3 at, normal;
in vec4 color;
in vec2 stuff;   // how sharp its shine is; 1 metal, -1 flesh, 0 what is neither
in float fold;   // where between two folds cloth is there, one to the next being 1
out vec4 result;

const vec3 Grey = vec3(0.35, 0.5, 0.15);

void main()
{
    vec3 n = normalize(normal), base = color.rgb * color.rgb * _Color.rgb;
#ifndef STUDIO
    // whatever it wore is one dark brown, in which light and dark can still be told apart
    base = mix(base, vec3(0.085, 0.055, 0.04) * (0.6 + 1.6 * min(dot(base, Grey), 0.6)), _Struck.z);
#endif
    float plain = _Beside[0].w, metal = max(stuff.y, 0.0), edge = 1.0 + n.z;
    // what is hardly wider than a pixel has neither folds nor a rim, or seams, fingers and buckles would glitter
    float calm = 1.0 - smoothstep(0.25, 0.9, length(fwidth(n)));
    // cloth lies in soft folds, skin is dull, leather has a narrow streak of light
    float flesh = max(-stuff.y, 0.0), hide = clamp(7.0 * stuff.x - 2.5 - 5.0 * metal, 0.0, 1.0), crease = clamp(1.0 - 8.0 * stuff.x - color.a, 0.0, 1.0) * calm;
#ifndef STUDIO
    // a low sun would make a dark spot of each fold, and white cloth look dirty
    crease *= 1.0 - _Sun.a;
#endif
    float slope = 2.0 * fract(fold) - 1.0, aside = abs(slope);
    n.xy += vec2(0.6, 1.5) * (crease * slope * (1.0 - aside));
    base *= 1.0 - 0.2 * crease * max(2.0 * aside - 1.0, 0.0);
    // white cloth needs room above it
    base *= 1.0 - 0.4 * smoothstep(0.25, 0.9, min(base.r, min(base.g, base.b)));

#ifdef STUDIO
    vec3 way = vec3(-0.4, 0.65, -0.65), key = vec3(1.6, 1.54, 1.46), shade = vec3(0.42, 0.42, 0.5), rim = vec3(0.4, 0.5, 0.75);
    const float own = 0.0;
#else
    // one light from above and before it, which leans over to the lamp beside it
    float lamp = _Beside[1].a, own = _Gloom.y;
    vec3 way = vec3(mix(vec2(-0.5, 0.7), _Beside[0].xy, 0.6 * lamp), -0.5);
    vec3 key = mix(vec3(1.0), _Beside[1].rgb, lamp * (0.4 - 0.2 * _Gloom.w)) * (1.35 + 0.35 * lamp);
    vec3 shade = mix(vec3(0.8), _Shade.rgb, 0.5) * 0.42, rim = _Rim.rgb;
    if (_Sun.a > 0.0)
    {
        way = (_SunAt.xyz - at) * vec3(1.0, 1.0, _SunAt.w);
        key = mix(key, _Sun.rgb * 1.5, _Sun.a);
        // by day the sky lights what is turned away from it
        shade *= 1.0 + 0.9 * _Sun.a;
    }
    key = mix(key, _Own.rgb * 1.4, 0.35 * own);
    rim = mix(rim, _Beside[1].rgb * 1.2, 0.8 * lamp);
    // legs are darker than faces, and so is who stands in a dark room
    float level = (0.82 + 0.35 * smoothstep(0.0, 0.3, (at.y - _Object[1].w) / _Object[1].y)) * (1.0 - 0.2 * _Gloom.x) * (1.0 + 0.4 * _Gloom.w);
    key *= level;
    shade *= level;
#endif
    float facing = dot(n, way) * inversesqrt(dot(way, way)), form = smoothstep(0.0, 0.9, facing);
    // a colour grows deeper in its own shade, not greyer; crowds are one light mass and one dark
    shade *= mix(vec3(1.0), base / (0.05 + max(base.r, max(base.g, base.b))), 0.4);
    vec3 dark = base * mix(shade, key * 0.7, 0.5 * plain);
#ifndef STUDIO
    // whatever its own colour, the side that the light doesn't reach takes on that of the place
    dark = mix(dark, _Shade.rgb * (0.42 * level * (0.04 + dot(base, Grey))), 0.36 - 0.28 * flesh) * (1.0 + (0.25 + 0.45 * _Gloom.w) * flesh);
    // green air would make skin sick, violet air and a red sun raw: of a place it takes the brightness. The living keep all of their own warm hue
    float violet = clamp(2.0 * (min(_Shade.r, _Shade.b) - _Shade.g), 0.0, 1.0);
    dark = mix(dark, base * mix(vec3(1.0), vec3(1.12, 0.98, 0.9), _Gloom.w) * (dot(dark, Grey) / (0.01 + dot(base, Grey))), max(0.75 * violet, _Gloom.w) * flesh);
    key = mix(key, vec3(dot(key, Grey)), max(0.45 * _Sun.a, 0.7 * _Gloom.w) * flesh);
    // and their cheeks are round: no edge of a shade lies on them
    form = mix(form, smoothstep(-0.7, 1.0, facing), 0.8 * _Gloom.w * flesh);
#endif
    vec3 c = mix(dark, base * key, form);
    // blood shows where light ends on skin
    c += base * vec3(0.07, 0.03, 0.0) * (flesh * form * (1.0 - form));

    // metal shows the sky above a dark line, and the ground below
    float up = -2.0 * n.z * n.y + 0.25 * n.x, bright = dot(key, Grey);
    float mirrored = mix(0.16 + 0.3 * smoothstep(-0.3, -1.0, up), 1.3 - 0.8 * smoothstep(0.1, 0.9, up), smoothstep(-0.06, 0.1, up));
    c = mix(c, (base * 1.15 + 0.03) * (mirrored * bright), metal * 0.8);
    // the sharper a shine, the smaller and brighter
    float wide = mix(0.3, 0.035, max(stuff.x, 0.8 * hide)), shine = smoothstep(1.0 - wide, 1.0 - 0.35 * wide, dot(n, vec3(-0.26, 0.44, -0.86)));
    c += (base + 0.5 * stuff.x) * (shine * stuff.x * mix(stuff.x * (1.0 - flesh), 1.0, hide) * (1.0 - 0.6 * plain) * bright);

    // the rim falls from above and behind. His own light is broader
    c += rim * rim * (0.35 + base) * (calm * smoothstep(0.55 - 0.3 * own, 0.95, edge) * clamp(0.25 + n.y, 0.0, 1.0));
    // the colours of those who come in crowds leave the strongest to the living
    c = mix(c, vec3(dot(c, Grey)), 0.18 * plain) * (1.0 - 0.2 * plain);
    // what shines by itself is round all the same
    c = mix(c, base * (0.9 + 1.5 * form), color.a);

#ifndef STUDIO
    // many lights together don't bleach anybody but the living: each colour comes to rest below white
    c *= 1.0 / (1.0 + 0.5 * (1.0 - _Gloom.w) * max(max(c.r, max(c.g, c.b)) - 0.55, 0.0));
    // a hit burns round the place where it landed and in a thin line elsewhere; what faces the viewer keeps its own colours, however fast the hits follow one another
    float hit = 0.06 + 0.84 * smoothstep(0.35, 1.0, edge);
    if (_Struck.y > 0.0)
    {
        vec2 off = at.xy - vec2(_Object[0].w, _Object[1].w) - _Struck.xy;
        hit = exp(-18.0 * dot(off, off)) * (0.45 + 0.85 * smoothstep(0.15, 0.85, edge)) + 0.3 * smoothstep(0.7, 1.0, edge);
    }
    // what glows on who is charred is a thin line round all of him
    hit = mix(hit, smoothstep(0.35, 0.9, edge), _Struck.z);
    c = mix(c, _Object[4].rgb * (0.05 + min(dot(c, vec3(1.3)), 1.8)), min(_Object[4].a * hit, 0.9));
    // right behind the gunner, hardly wider than he is, everybody is darker in his own colours; eyes aren't
    vec2 beside = (at.xy - _Behind.xy) * vec2(4.2, 3.2);
    c *= 1.0 - _Behind.z * (1.0 - smoothstep(0.6, 1.7, dot(beside, beside))) * (1.0 - color.a);
    // haze takes the contrast first, then the colours
    vec3 air = _Fog.rgb * _Fog.rgb;
    c = mix(c, (air + 0.02) * (0.3 + 1.1 * dot(c, Grey)), _Gloom.z);
    c = mix(c, air, (1.0 - exp(-max(at.z - _FogRange.x, 0.0) * _FogRange.y)) * (1.0 - 0.6 * color.a));
#endif
#ifndef STUDIO
    if (_Struck.w > 0.0)
    {
        // it goes in flakes, whose edges still burn
        vec2 flake = floor(vec2(at.x + at.y, at.x - at.y) * 30.0);
        float above = at.y - _Object[1].w - _Struck.w + 0.11 * (fract(sin(dot(flake, vec2(12.99, 78.23))) * 437.58) - 0.5);
        if (above > 0.0) discard;
        c = mix(c, vec3(0.25, 0.85, 1.3), smoothstep(-0.025, 0.0, above));
    }
#endif
    result = vec4(toScreen(c) * _Object[3].a, _Object[3].a);
}
#endif
