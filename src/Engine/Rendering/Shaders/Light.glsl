uniform vec3 eye;
uniform vec3 towardsSun;
uniform vec3 sun;
uniform vec3 sky;
uniform vec3 ground;
uniform vec3 haze;
uniform vec2 hazeRange; // Its beginning, and its depth.
uniform int isStudio; // 1 for portraits: filmic tone mapping and no terrain shading.
uniform mat4 toShadow;
uniform float shadowPixel; // Its size in the world.
uniform int softness; // How many pixels of the map around a place soften its shadow.
uniform sampler2DShadow shadows;
uniform sampler2D relief;
uniform vec3 reliefArea; // Its corner, and its size.

// The distance to the shore, the height that shade reaches up to, and two kinds of noise.
vec4 landAt(vec2 place)
{
    return texture(relief, clamp((place - reliefArea.xy) / reliefArea.z, 0.002, 0.998));
}

// 1 in the sun, 0 in the shadow; what the shadow map does not reach lies in the sun.
float sunshine(vec3 place, vec3 normal)
{
    vec4 at = toShadow * vec4(place + normal * shadowPixel * (1.0 + 1.8 * float(softness)), 1.0);
    vec3 point = at.xyz * 0.5 + 0.5;
    if (any(lessThan(point.xy, vec2(0.002))) || any(greaterThan(point.xy, vec2(0.998)))) return 1.0;
    vec2 pixel = 1.5 / vec2(textureSize(shadows, 0));
    float light = 0.0;
    for (int x = -softness; x <= softness; x++)
        for (int y = -softness; y <= softness; y++)
            light += texture(shadows, vec3(point.xy + vec2(x, y) * pixel, point.z));
    return light / float((2 * softness + 1) * (2 * softness + 1));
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
    // Only the brightest colours are held back, and those keep their hue.
    float peak = max(color.r, max(color.g, color.b));
    if (isStudio == 1) color = color * (2.51 * color + 0.03) / (color * (2.43 * color + 0.59) + 0.14);
    else if (peak > 0.85) color = mix(color * (1.0 - 0.0225 / (peak - 0.7)) / peak, vec3(1.0), smoothstep(1.2, 3.0, peak));
    color = pow(clamp(color, 0.0, 1.0), vec3(1.0 / 2.2));
    return mix(haze, color, exp(min(hazeRange.x - distance, 0.0) / hazeRange.y));
}
