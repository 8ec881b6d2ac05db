in vec3 place;
out vec4 color;

uniform vec3 water;
uniform vec3 shallows;
uniform vec3 beach;
uniform float time;

// 1 below the limit, and smooth over the pixel where that lies.
float below(float value, float limit)
{
    return clamp((limit - value) / max(fwidth(value), 0.0001) + 0.5, 0.0, 1.0);
}

void main()
{
    vec4 land = landAt(place.xz);
    // Two sheets of noise drift across each other.
    float one = texture(relief, place.xz * vec2(0.026, 0.05) + time * vec2(0.003, 0.004)).a;
    float other = texture(relief, mat2(0.8, 0.6, -0.6, 0.8) * (place.xz * vec2(0.036, 0.062)) - time * vec2(0.004, 0.002)).a;
    float shore = land.r + (land.b - 0.5) * 0.3;

    float depth = land.r * (0.8 + 0.5 * land.a) + (one - 0.5) * 0.25;
    vec3 face = mix(water, mix(water, shallows, vec3(0.1, 0.3, 0.55)), 1.0 - smoothstep(0.5, 6.0, depth));
    float near = 1.0 - smoothstep(0.1, 2.3, depth);
    face = mix(face, shallows, near * sqrt(near));

    // A net of light in the shallows, and the crests of waves farther out.
    float net = 1.0 - smoothstep(0.0, 0.07, abs(one - other));
    face += (shallows + 0.2) * net * 0.16 * (1.0 - smoothstep(0.3, 2.6, depth));
    face *= 0.93 + 0.07 * (one + other);
    float row = abs(fract(place.z * 0.8 + 0.1 * sin(place.x * 4.0 + time) + one * 0.4) - 0.5);
    face += (shallows + 0.25) * 0.16 * below(row, min((other - 0.68) * 0.24, 0.04)) * smoothstep(1.5, 3.0, depth);

    // Foam lies along the beach, and broken lines of it roll in.
    float roll = abs(fract(shore * 1.7 + time * 0.16) - 0.5);
    float foam = below(roll, 0.13 * (other - 0.15)) * (1.0 - smoothstep(0.5, 1.15, shore)) * 0.7;
    float tide = 0.035 * sin(time * 1.1 + land.a * 9.0);
    face = mix(face, vec3(0.95), max(foam, below(shore, 0.33 + tide)));
    face = mix(face, beach, below(shore, 0.23 + tide));
    // Water has a light of its own, which keeps shadows on it blue.
    color = vec4(seen(face * 0.7, face * vec3(0.22, 0.3, 0.36), place, vec3(0.0, 1.0, 0.0)), 1.0);
}
