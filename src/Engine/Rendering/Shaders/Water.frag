in vec3 place;
out vec4 color;

uniform vec3 water;
uniform float time;

void main()
{
    color = vec4(seen(water, vec3(0.0), place, vec3(0.0, 1.0, 0.0)), 1.0);
}
