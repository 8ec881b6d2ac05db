// A corner of the mesh.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 paint; // The last part says how much of the colour is the owner's.
layout(location = 3) in vec3 outwards;

// The thing that wears the mesh: its axes, its place, and its look.
layout(location = 4) in vec3 right;
layout(location = 5) in vec3 up;
layout(location = 6) in vec3 forward;
layout(location = 7) in vec3 position;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 effects; // Dissolve, burning, freezing, flash.
layout(location = 10) in vec4 shift;  // Grey, hue, saturation, brightness.
layout(location = 11) in vec4 outline;

uniform mat4 toClip;
uniform vec3 nearer; // A step towards the eye, for what is to cover its surroundings.

const vec4 nowhere = vec4(0.0, 0.0, 2.0, 1.0);

// Where a place of the world lies in the picture.
vec4 inPicture(vec3 place)
{
    vec4 point = toClip * vec4(place, 1.0);
    vec4 covering = toClip * vec4(place + nearer, 1.0);
    return vec4(point.xy, covering.z / covering.w * point.w, point.w);
}

vec3 inWorld(vec3 local)
{
    return right * local.x + up * local.y + forward * local.z + position;
}

// Keeps a direction upright on its face, also on what is stretched.
vec3 turned(vec3 way)
{
    return normalize(right * (way.x / dot(right, right)) + up * (way.y / dot(up, up)) + forward * (way.z / dot(forward, forward)));
}
