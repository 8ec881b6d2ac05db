// Scales the image to the window through a 3 x 3 tent filter, which softens edges that have no multisampling.

out vec4 color;

uniform sampler2D image;
uniform vec2 windowSize;

void main()
{
    vec2 position = gl_FragCoord.xy / windowSize;
    vec2 offset = 0.5 / vec2(textureSize(image, 0));
    color = (texture(image, position - offset) + texture(image, position + offset)
        + texture(image, position + vec2(offset.x, -offset.y)) + texture(image, position - vec2(offset.x, -offset.y))) / 4.0;
}
