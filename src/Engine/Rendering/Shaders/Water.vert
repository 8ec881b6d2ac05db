out vec3 place;

uniform mat4 toClip;
uniform vec3 middle;

void main()
{
    const vec2 corners[6] = vec2[](
        vec2(-1.0, -1.0), vec2(1.0, 1.0), vec2(1.0, -1.0), vec2(-1.0, -1.0), vec2(-1.0, 1.0), vec2(1.0, 1.0));
    place = middle + vec3(corners[gl_VertexID].x, 0.0, corners[gl_VertexID].y) * 300.0;
    gl_Position = toClip * vec4(place, 1.0);
}
