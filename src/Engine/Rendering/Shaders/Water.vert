out vec3 worldPosition;

uniform mat4 viewProjection;
uniform vec3 center;

void main()
{
    const vec2 quadVertices[6] = vec2[](
        vec2(-1.0, -1.0), vec2(1.0, 1.0), vec2(1.0, -1.0), vec2(-1.0, -1.0), vec2(-1.0, 1.0), vec2(1.0, 1.0));
    worldPosition = center + vec3(quadVertices[gl_VertexID].x, 0.0, quadVertices[gl_VertexID].y) * 300.0;
    gl_Position = viewProjection * vec4(worldPosition, 1.0);
}
