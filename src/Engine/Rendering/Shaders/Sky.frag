in float height;
out vec4 color;

uniform vec3 hazeColor;
uniform vec3 zenithColor;

void main()
{
    // The lower part of the window is behind the ground.
    color = vec4(mix(hazeColor, zenithColor, smoothstep(0.6, 1.05, height)), 1.0);
}
