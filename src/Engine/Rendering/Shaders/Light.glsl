uniform vec3 cameraPosition;
uniform vec3 sunDirection;
uniform vec3 sunColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform vec3 hazeColor;
uniform vec2 hazeRange; // Start distance and falloff distance.
uniform int isStudio; // 1 for portraits: filmic tone mapping and no terrain shading.
uniform mat4 shadowMatrix;
uniform float shadowTexelSize; // In world units.
uniform int pcfRadius; // Radius of the shadow filter, in texels.
uniform sampler2DShadow shadowMap;
uniform sampler2D reliefMap;
uniform vec3 reliefBounds; // Minimum world x and z, and side length.

// r: distance to the shore, g: top height of ambient occlusion, b: fine noise, a: coarse noise.
vec4 sampleRelief(vec2 worldPosition)
{
    return texture(reliefMap, clamp((worldPosition - reliefBounds.xy) / reliefBounds.z, 0.002, 0.998));
}

// 1 is fully lit, 0 fully shadowed. Points outside the shadow map are lit.
float shadowFactor(vec3 worldPosition, vec3 normal)
{
    vec4 shadowClip = shadowMatrix * vec4(worldPosition + normal * shadowTexelSize * (1.0 + 1.8 * float(pcfRadius)), 1.0);
    vec3 point = shadowClip.xyz * 0.5 + 0.5;
    if (any(lessThan(point.xy, vec2(0.002))) || any(greaterThan(point.xy, vec2(0.998)))) return 1.0;
#ifdef LOW_DETAIL
    return texture(shadowMap, point);
#else
    vec2 texel = 1.5 / vec2(textureSize(shadowMap, 0));
    float light = 0.0;
    for (int x = -pcfRadius; x <= pcfRadius; x++)
        for (int y = -pcfRadius; y <= pcfRadius; y++)
            light += texture(shadowMap, vec3(point.xy + vec2(x, y) * texel, point.z));
    return light / float((2 * pcfRadius + 1) * (2 * pcfRadius + 1));
#endif
}

// Applies lighting, tone mapping, gamma and haze to a linear colour.
vec3 applyLighting(vec3 albedo, vec3 emission, vec3 worldPosition, vec3 normal)
{
    vec3 toCamera = cameraPosition - worldPosition;
    float distance = length(toCamera);
    float diffuse = max(dot(normal, sunDirection), 0.0);
    vec3 light = mix(groundColor, skyColor, normal.y * 0.5 + 0.5);
    if (diffuse > 0.0) light += sunColor * diffuse * shadowFactor(worldPosition, normal);
#ifndef LOW_DETAIL
    // Rim light.
    light += skyColor * 0.35 * pow(1.0 - max(dot(normal, toCamera / distance), 0.0), 3.0);
#endif

    vec3 color = albedo * light + emission;
    // The tone curve is linear up to 0.85 and preserves hue above it.
    float peak = max(color.r, max(color.g, color.b));
    if (isStudio == 1) color = color * (2.51 * color + 0.03) / (color * (2.43 * color + 0.59) + 0.14);
    else if (peak > 0.85) color = mix(color * (1.0 - 0.0225 / (peak - 0.7)) / peak, vec3(1.0), smoothstep(1.2, 3.0, peak));
    color = pow(clamp(color, 0.0, 1.0), vec3(1.0 / 2.2));
    return mix(hazeColor, color, exp(min(hazeRange.x - distance, 0.0) / hazeRange.y));
}
