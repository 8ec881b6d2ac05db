// Per-vertex attributes.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 vertexColor; // Alpha is the weight of the tint.
layout(location = 3) in vec3 smoothNormal;

// Per-instance attributes: the world matrix and the material values.
layout(location = 4) in vec3 right;
layout(location = 5) in vec3 up;
layout(location = 6) in vec3 forward;
layout(location = 7) in vec3 translation;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 effects; // Dissolve, burning, freezing, flash.
layout(location = 10) in vec4 colorAdjust; // Desaturation, half of the brightness.
layout(location = 11) in vec4 outline;

uniform mat4 viewProjection;
// World-space offset that changes only the depth, to draw a model over nearby geometry.
uniform vec3 depthOffset;

const vec4 culledVertex = vec4(0.0, 0.0, 2.0, 1.0);

vec4 toClipSpace(vec3 worldPosition)
{
    vec3 bent = bendWorld(worldPosition);
    vec4 point = viewProjection * vec4(bent, 1.0);
    vec4 offsetPoint = viewProjection * vec4(bent + depthOffset, 1.0);
    return vec4(point.xy, offsetPoint.z / offsetPoint.w * point.w, point.w);
}

vec3 toWorldSpace(vec3 localPosition)
{
    return right * localPosition.x + up * localPosition.y + forward * localPosition.z + translation;
}

// Correct for non-uniform scale.
vec3 transformNormal(vec3 direction)
{
    vec3 scaled = direction / vec3(dot(right, right), dot(up, up), dot(forward, forward));
    return normalize(right * scaled.x + up * scaled.y + forward * scaled.z);
}
