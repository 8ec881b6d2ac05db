layout(location = 0) in vec3 quadCenter;
layout(location = 1) in vec3 quadRight;
layout(location = 2) in vec3 quadUp;
layout(location = 3) in vec3 quadTaper;
layout(location = 4) in vec4 startColor;
layout(location = 5) in vec4 endColor;
layout(location = 6) in vec4 shapeNumber; // In x.
layout(location = 7) in float quadGlow;

out vec4 effectColor;
out vec2 quadCoord;
out float glow;
flat out int shape;

uniform mat4 viewProjection;
uniform vec3 cameraPosition;
uniform vec3 hazeColor;
uniform vec2 hazeRange;

const vec2 corners[6] = vec2[](
    vec2(-1.0, -1.0), vec2(1.0, -1.0), vec2(1.0, 1.0), vec2(-1.0, -1.0), vec2(1.0, 1.0), vec2(-1.0, 1.0));

void main()
{
    quadCoord = corners[gl_VertexID];
    vec3 position = quadCenter + quadRight * quadCoord.x + (quadUp + quadTaper * quadCoord.x) * quadCoord.y;
    vec4 vertexColor = quadCoord.x < 0.0 ? startColor : endColor;
    float visibility = exp(min(hazeRange.x - distance(cameraPosition, position), 0.0) / hazeRange.y);
    effectColor = vec4(mix(hazeColor, vertexColor.rgb, visibility), vertexColor.a);
    glow = quadGlow;
    shape = int(shapeNumber.x);
    gl_Position = viewProjection * vec4(bendWorld(position), 1.0);
}
