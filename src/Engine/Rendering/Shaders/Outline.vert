flat out vec4 outlineColor;

uniform vec2 outlineWidth; // In normalized device coordinates.

void main()
{
    outlineColor = outline;
    vec4 point = toClipSpace(toWorldSpace(vertexPosition));
    vec2 direction = (viewProjection * vec4(transformNormal(smoothNormal), 0.0)).xy / outlineWidth;
    point.xy += direction / max(length(direction), 0.000001) * outlineWidth * point.w;
    // The hull would show through the holes of a dissolving model.
    gl_Position = outline.a > 0.0 && effects.x >= 1.0 ? point : culledVertex;
}
