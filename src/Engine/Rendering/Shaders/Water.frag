in vec3 worldPosition;
out vec4 color;

uniform vec3 waterColor;
uniform vec3 shallowsColor;
uniform vec3 beachColor;
uniform float time;

// Antialiased step: 1 below the limit, and 0 above it.
float below(float value, float limit)
{
    return clamp((limit - value) / max(fwidth(value), 0.0001) + 0.5, 0.0, 1.0);
}

void main()
{
    vec2 point = worldPosition.xz;
    vec4 relief = sampleRelief(point);
    // Two noise layers that scroll in different directions.
    float noiseA = texture(reliefMap, point * vec2(0.026, 0.05) + time * vec2(0.003, 0.004)).a;
    float noiseB = texture(reliefMap, mat2(0.8, 0.6, -0.6, 0.8) * (point * vec2(0.036, 0.062)) - time * vec2(0.004, 0.002)).a;
    float shore = relief.r + (relief.b - 0.5) * 0.3;

    float depth = relief.r * (0.8 + 0.5 * relief.a) + (noiseA - 0.5) * 0.25;
    vec3 albedo = mix(waterColor, mix(waterColor, shallowsColor, vec3(0.1, 0.3, 0.55)), 1.0 - smoothstep(0.5, 6.0, depth));
    float shallowness = 1.0 - smoothstep(0.1, 2.3, depth);
    albedo = mix(albedo, shallowsColor, shallowness * sqrt(shallowness));

    // Caustics in shallow water, wave crests in deep water.
    float caustics = 1.0 - smoothstep(0.0, 0.07, abs(noiseA - noiseB));
    albedo += (shallowsColor + 0.2) * caustics * 0.16 * (1.0 - smoothstep(0.3, 2.6, depth));
    albedo *= 0.93 + 0.07 * (noiseA + noiseB);
    float crestDistance = abs(fract(point.y * 0.8 + 0.1 * sin(point.x * 4.0 + time) + noiseA * 0.4) - 0.5);
    float crest = below(crestDistance, min((noiseB - 0.68) * 0.24, 0.04));
    albedo += (shallowsColor + 0.25) * 0.16 * crest * smoothstep(1.5, 3.0, depth);

    // A solid foam line along the beach, and broken lines that move towards it.
    float foamDistance = abs(fract(shore * 1.7 + time * 0.16) - 0.5);
    float foam = below(foamDistance, 0.13 * (noiseB - 0.15)) * (1.0 - smoothstep(0.5, 1.15, shore)) * 0.7;
    float tide = 0.035 * sin(time * 1.1 + relief.a * 9.0);
    albedo = mix(albedo, vec3(0.95), max(foam, below(shore, 0.33 + tide)));
    albedo = mix(albedo, beachColor, below(shore, 0.23 + tide));
    // The emission keeps shadows on the water blue.
    color = vec4(applyLighting(albedo * 0.7, albedo * vec3(0.22, 0.3, 0.36), worldPosition, vec3(0.0, 1.0, 0.0)), 1.0);
}
