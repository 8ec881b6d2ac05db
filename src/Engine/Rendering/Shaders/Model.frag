in vec3 place;
in vec3 local;
flat in vec3 face;
flat in vec3 upright;
flat in vec4 changes;
out vec4 color;

uniform float time;
uniform vec3 shade;

float noise(vec3 cell)
{
    return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}

void main()
{
    vec3 shown = face;
    vec3 glow = vec3(0.0);

    float dissolve = changes.x;
    if (dissolve < 1.0)
    {
        float grain = noise(floor(local * 16.0));
        if (grain >= dissolve) discard;
        if (grain > dissolve - 0.15) glow += vec3(2.2, 0.8, 0.15);
    }
    float burning = changes.y;
    if (burning > 0.0)
    {
        float flame = 0.5 + 0.5 * sin(local.y * 9.0 - time * 8.0 + 6.0 * noise(floor(local * 5.0)));
        shown = mix(shown, vec3(0.08, 0.03, 0.02), burning);
        glow += mix(vec3(0.35, 0.03, 0.0), vec3(1.1, 0.33, 0.02), flame) * burning;
    }
    shown = mix(shown, vec3(0.22, 0.62, 1.0), changes.z * 0.75);
    glow += vec3(0.0, 0.04, 0.1) * changes.z;
    glow += vec3(1.5) * changes.w;

    // Shade gathers at the foot of cliffs and walls, and level ground is a little mottled.
    if (isStudio == 0)
    {
        vec4 land = landAt(place.xz);
        shown *= mix(vec3(1.0), shade, clamp((land.g - place.y) / 0.6, 0.0, 1.0));
        shown *= 1.0 + step(0.99, upright.y) * (land.b - 0.5) * vec3(0.24, 0.18, 0.1);
    }
    color = vec4(seen(shown, glow, place, upright), 1.0);
}
