in vec3 worldPosition;
in vec3 localPosition;
flat in vec3 albedo;
flat in vec3 worldNormal;
flat in vec4 effectAmounts;
out vec4 color;

uniform float time;
uniform vec3 occlusionColor;

float noise(vec3 cell)
{
    return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}

void main()
{
    vec3 surfaceColor = albedo;
    vec3 emission = vec3(0.0);

    float dissolve = effectAmounts.x;
    if (dissolve < 1.0)
    {
        float grain = noise(floor(localPosition * 16.0));
        if (grain >= dissolve) discard;
        // Glows like embers just before it vanishes.
        float isEdge = step(dissolve - 0.2, grain);
        surfaceColor *= 1.0 - isEdge;
        emission += vec3(1.2, 0.36, 0.03) * isEdge;
    }
    float burning = effectAmounts.y;
    if (burning > 0.0)
    {
        float flame = 0.5 + 0.5 * sin(localPosition.y * 9.0 - time * 8.0 + 6.0 * noise(floor(localPosition * 5.0)));
        // The amount is the share of the surface that burns. Blending instead would shift the tint's hue.
        float isBurning = step(1.0 - burning, flame);
        surfaceColor = mix(surfaceColor, vec3(0.08, 0.03, 0.02), isBurning);
        emission += mix(vec3(0.35, 0.03, 0.0), vec3(1.1, 0.33, 0.02), flame) * isBurning;
    }
    surfaceColor = mix(surfaceColor, vec3(0.22, 0.62, 1.0), effectAmounts.z * 0.75);
    emission += vec3(0.0, 0.04, 0.1) * effectAmounts.z;
    emission += vec3(1.5) * effectAmounts.w;

#ifndef LOW_DETAIL
    // Ambient occlusion at the base of cliffs and walls, and colour noise on horizontal faces.
    if (isStudio == 0)
    {
        vec4 relief = sampleRelief(worldPosition.xz);
        surfaceColor *= mix(vec3(1.0), occlusionColor, clamp((relief.g - worldPosition.y) / 0.6, 0.0, 1.0));
        surfaceColor *= 1.0 + step(0.99, worldNormal.y) * (relief.b - 0.5) * vec3(0.24, 0.18, 0.1);
    }
#endif
    color = vec4(applyLighting(surfaceColor, emission, worldPosition, worldNormal), 1.0);
}
