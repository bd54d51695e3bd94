// While a boss is about, the town right behind him and the gunner is calm: no place there is brighter than the others, but two thirds
// of its hues stay. Farther aside it keeps its colours, dimmed, and what shines there goes on shining. Behind a boss's way lies one light of the place's own colour.
uniform float _Hush;   // 0 to 1, less for a crowd
uniform vec4 _Boss;    // xy: where he is, or a crowd; zw: where the gunner is
uniform float _Crowd;  // 0 for a boss, 1 for a crowd, which is wide and low
uniform vec4 _Backlight;  // that light; a: how much of it
uniform vec4 _Lit;     // xy: where its middle is; z: 0 to 1, as it comes and goes

// What is seen there in the picture, -1 to 1, hides this place of the plane in which they fight.
vec2 fought(vec2 seen)
{
    return (seen * _Camera[3].w - vec2(_Camera[0].w, _Camera[1].w)) / vec2(_Camera[0].x, _Camera[1].y);
}

// How much of the calm lies there; y: of the mist right behind the boss.
vec2 calm(vec2 p)
{
    vec2 off = (p - _Boss.xy) * mix(vec2(1.0), vec2(0.42, 1.15), _Crowd), him = p - _Boss.zw;
    float away = dot(off, off);
    return vec2(max(exp(-0.3 * away * away), exp(-1.4 * dot(him, him))), exp(-1.3 * away) * (1.0 - _Crowd));
}

// How much of the light behind a boss lies there: wide and low, so that he walks before it.
float behind(vec2 p)
{
    vec2 off = (p - _Lit.xy) * vec2(0.36, 0.85);
    return exp(-dot(off, off)) * _Lit.z;
}

// c is as the screen shows it; by how much the calm changes it, and the light.
vec3 hushed(vec3 c, vec3 air, vec2 by, vec2 p)
{
    const vec3 grey = vec3(0.35, 0.5, 0.15);
    vec2 still = calm(p);
    float bright = dot(c, grey), high = max(c.r, max(c.g, c.b)), hue = 1.0 - min(c.r, min(c.g, c.b)) / max(high, 0.01);
    // the air's hue is stronger here than in the distance, and what is brightest gives way first
    air = max(mix(vec3(dot(air, grey)), air, 1.6), 0.0);
    float most = min((0.72 + 0.16 * still.y) * (1.0 + 0.7 * smoothstep(0.5, 0.8, bright)), 0.92);
    vec3 one = mix(c, air * mix(0.38 + 0.5 * bright, 0.78, 0.75 * still.y), most);
    // the town keeps its hues even there, a showpiece nearly all of them: as dark as all the rest, so that it never outshines who fights
    one = mix(one, c * min(0.92 * dot(one, grey) / max(bright, 0.01), 0.85), mix(max(0.8 * hue, 0.66), 0.8, _Crowd));
    // farther aside a hue stays as it is, and what is grey goes with the air
    vec3 own = mix(c, air * (0.25 + 0.6 * bright), 0.45 * (1.0 - hue) * (1.0 - smoothstep(0.5, 0.8, bright))) * mix(1.0, 0.94, smoothstep(0.4, 0.8, high));
    c = mix(c, mix(own, one, still.x), _Hush * by.x);
    // what is brighter than that light stays as it is, and so does a showpiece's hue
    float shine = behind(p);
    vec3 light = _Backlight.rgb * (0.45 + 0.35 * shine + 1.3 * min(bright, 0.35));
    // it lights the town, and doesn't dye it
    light = mix(light, c * min(dot(light, grey) / max(dot(c, grey), 0.01), 2.5), 0.6);
    float lit = 0.85 * _Backlight.a * shine * smoothstep(-0.12, 0.06, dot(light, grey) - dot(c, grey)) * (1.0 - hue * smoothstep(0.35, 0.6, high));
    return mix(c, light, lit * _Hush * by.y);
}
