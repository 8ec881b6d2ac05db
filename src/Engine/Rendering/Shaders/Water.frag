in vec3 place;
out vec4 color;

uniform vec3 water;
uniform float time;

// Short light strokes that wander along the rows of waves and run out at both ends.
float ripples(vec2 at)
{
    const float distance = 1.1;
    float wave = at.y + 0.16 * sin(at.x * 2.1 + time * 0.7) + 0.1 * sin(at.x * 0.8 - time * 0.4);
    float row = floor(wave / distance);
    float along = sin(at.x * 1.1 + row * row * 1.7 + time * 0.15) * sin(at.x * 0.37 + row * 2.3 - time * 0.1);
    float width = 0.055 * smoothstep(0.45, 0.9, along);
    float away = abs(fract(wave / distance) - 0.5) * distance;
    return clamp((width - away) / 0.02, 0.0, 1.0);
}

void main()
{
    float near = clamp(1.5 - length(eye - place) / 30.0, 0.0, 1.0);
    vec3 face = water * (1.0 + 0.4 * near * ripples(place.xz));
    color = vec4(seen(face, vec3(0.0), place, vec3(0.0, 1.0, 0.0)), 1.0);
}
