in vec3 worldPosition;
out vec4 color;

uniform vec3 waterColor;
uniform vec3 shallowsColor;
uniform vec3 beachColor;
uniform float time;

// Unlit water with one texture lookup: the depth gradient, one foam line and the beach.
void main()
{
    float shore = sampleRelief(worldPosition.xz).r;
    float shallowness = 1.0 - smoothstep(0.1, 2.3, shore);
    vec3 albedo = mix(waterColor, shallowsColor, shallowness * shallowness * 0.85 + max(0.15 - shore * 0.022, 0.0));
    float tide = 0.14 * abs(fract(time * 0.17) - 0.5);
    albedo = mix(vec3(0.95), albedo, clamp((shore - 0.29 - tide) * 40.0, 0.0, 1.0));
    albedo = mix(beachColor, albedo, clamp((shore - 0.19 - tide) * 40.0, 0.0, 1.0));
    // The square root approximates gamma.
    color = vec4(sqrt(albedo), 1.0);
}
