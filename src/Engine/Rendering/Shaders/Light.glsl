uniform vec3 eye;
uniform vec3 towardsSun;
uniform vec3 sun;
uniform vec3 sky;
uniform vec3 ground;
uniform vec3 haze;
uniform vec2 hazeRange; // Its beginning, and its depth.
uniform mat4 toShadow;
uniform float shadowPixel; // Its size in the world.
uniform sampler2DShadow shadows;

// 1 in the sun, 0 in the shadow; what the shadow map does not reach lies in the sun.
float sunshine(vec3 place, vec3 normal)
{
    vec4 at = toShadow * vec4(place + normal * (0.01 + shadowPixel * 1.5), 1.0);
    vec3 point = at.xyz * 0.5 + 0.5;
    if (any(lessThan(point.xy, vec2(0.002))) || any(greaterThan(point.xy, vec2(0.998)))) return 1.0;
    vec2 pixel = 1.5 / vec2(textureSize(shadows, 0));
    float light = 0.0;
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
            light += texture(shadows, vec3(point.xy + vec2(x, y) * pixel, point.z));
    return light / 9.0;
}

// What reaches the eye of a face of that colour, as the screen shows it.
vec3 seen(vec3 face, vec3 glow, vec3 place, vec3 normal)
{
    vec3 way = eye - place;
    float distance = length(way);
    float slope = max(dot(normal, towardsSun), 0.0);
    vec3 light = mix(ground, sky, normal.y * 0.5 + 0.5);
    if (slope > 0.0) light += sun * slope * sunshine(place, normal);
    light += sky * 0.35 * pow(1.0 - max(dot(normal, way / distance), 0.0), 3.0);

    vec3 color = face * light + glow;
    color = color * (2.51 * color + 0.03) / (color * (2.43 * color + 0.59) + 0.14);
    color = pow(clamp(color, 0.0, 1.0), vec3(1.0 / 2.2));
    return mix(haze, color, exp(min(hazeRange.x - distance, 0.0) / hazeRange.y));
}
