in vec3 place;
out vec4 color;

uniform vec3 water;
uniform float time;

// Thin light lines that wander over the water and break up again.
float ripples(vec2 at)
{
    float along = sin(at.x + time * 0.5 + 1.3 * sin(at.y * 1.2 - time * 0.3));
    float across = sin(at.y * 1.1 - time * 0.4 + 1.5 * sin(at.x * 0.8 + time * 0.25));
    float gaps = smoothstep(0.1, 0.7, sin(at.x * 0.9 - at.y * 0.6 + time * 0.2));
    return (1.0 - smoothstep(0.03, 0.1, abs(along + across))) * gaps;
}

void main()
{
    float near = clamp(1.5 - length(eye - place) / 30.0, 0.0, 1.0);
    vec3 face = water * (1.0 + 0.35 * near * ripples(place.xz * 1.6));
    color = vec4(seen(face, vec3(0.0), place, vec3(0.0, 1.0, 0.0)), 1.0);
}
