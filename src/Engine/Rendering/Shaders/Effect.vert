layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec4 vertexColor;
layout(location = 2) in vec2 vertexQuadCoord;
layout(location = 3) in vec2 vertexPattern;
layout(location = 4) in float vertexShape;

out vec4 effectColor;
out vec2 quadCoord;
out vec2 pattern;
flat out int shape;

uniform mat4 viewProjection;
uniform vec3 cameraPosition;
uniform vec3 hazeColor;
uniform vec2 hazeRange;

void main()
{
    float visibility = exp(min(hazeRange.x - distance(cameraPosition, vertexPosition), 0.0) / hazeRange.y);
    effectColor = vec4(mix(hazeColor, vertexColor.rgb, visibility), vertexColor.a);
    quadCoord = vertexQuadCoord;
    pattern = vertexPattern;
    shape = int(vertexShape);
    gl_Position = viewProjection * vec4(vertexPosition, 1.0);
}
