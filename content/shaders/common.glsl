// What every surface of the world shares.
uniform vec4 _Camera[4];
uniform vec4 _Object[5];     // three rows of its place, tint, flash
uniform float _Time;
uniform float _Wind;

#ifdef SKINNED
uniform vec4 _Bones[192];
uniform vec4 _Depth;         // what is nearer than w counts as if it were at x, as much as y says; z: how far its line reaches
uniform vec4 _Floor;         // x: whatever of a body would be below it lies on it, y: how high its feet are
#endif

#ifdef VERTEX
layout(location = 0) in vec3 cornerAt;
layout(location = 2) in vec4 cornerNormal;   // w: how far the wind moves it; below 0, how much its light pulses
layout(location = 3) in vec4 cornerColor;    // a: how much of it shines by itself
#ifdef SKINNED
layout(location = 6) in vec4 cornerBones;
layout(location = 7) in vec4 cornerWeights;  // y: of the second bone, the others: the way outwards, without gaps at hard edges
#endif

vec4 toPicture(vec3 p)
{
    vec4 q = vec4(p, 1.0);
    vec4 seen = vec4(dot(_Camera[0], q), dot(_Camera[1], q), dot(_Camera[2], q), dot(_Camera[3], q));
#ifdef SKINNED
    // wherever it counts, the floor that it stands on is behind it, or its feet would be in there
    float line = seen.y / seen.w, sinks = (_Camera[1].z - line * _Camera[3].z) / (_Camera[1].y - line * _Camera[3].y);
    float up = p.y - _Floor.y, free = q.z - 0.1;
#ifdef EDGE
    up += _Depth.z;
#endif
    free += max(up, 0.0) / max(sinks, 0.01);
    if (q.z < _Depth.w) q.z = min(mix(q.z, _Depth.x, _Depth.y), free);
#ifdef EDGE
    // only what stands out this far from the rest of a body has an edge before it
    q.z += _Object[4].r;
#endif
    seen.z = dot(_Camera[2], q) / dot(_Camera[3], q) * seen.w;
#endif
    return seen;
}

#ifndef SKINNED
// What smoulders: waves of heat run along it, toward the viewer and down.
float breath(vec3 at)
{
    return 1.0 + min(cornerNormal.w, 0.0) * (0.5 - 0.5 * sin(_Time * 1.5 + at.z * 3.0 + at.y * 3.0 + at.x * 0.8));
}
#endif

void toWorld(out vec3 at, out vec3 normal)
{
    vec4 p = vec4(cornerAt, 1.0);
#ifdef SKINNED
    // a vertex of a body hangs on two bones at most
    ivec2 b = ivec2(cornerBones.xy) * 3;
    float share = cornerWeights.y;
    vec4 x = mix(_Bones[b.x], _Bones[b.y], share), y = mix(_Bones[b.x + 1], _Bones[b.y + 1], share), z = mix(_Bones[b.x + 2], _Bones[b.y + 2], share);
#else
    vec4 x = _Object[0], y = _Object[1], z = _Object[2];
#endif
    at = vec3(dot(x, p), dot(y, p), dot(z, p));
#ifdef SKINNED
    at.y = max(at.y, _Floor.x);
#endif
#ifdef RIM
    vec3 way = cornerWeights.xzw * 2.0 - 1.0;
#else
    vec3 way = cornerNormal.xyz;
#endif
    normal = vec3(dot(x.xyz, way), dot(y.xyz, way), dot(z.xyz, way));
#ifndef SKINNED
    if (cornerNormal.w > 0.0)
    {
        float t = _Time * 1.7 + at.x * 2.3 + at.z * 3.1;
        at.xz += vec2(sin(t) + 0.4 * sin(t * 2.7), cos(t * 0.8)) * (cornerNormal.w * _Wind * 0.12);
    }
#endif
}
#endif

#ifdef FRAGMENT
// From light to what the screen shows: the brightest channel is bent, the others keep their share, so the hue stays.
vec3 toScreen(vec3 c)
{
    float most = max(max(c.r, c.g), max(c.b, 0.0001));
    float bent = most * (1.0 + most * 0.15) / (0.72 + most);
    c *= bent / most;
    return sqrt(mix(c, vec3(bent), clamp(most * 0.15 - 0.225, 0.0, 0.6)));
}
#endif
