layout(location = 0) in vec3 corner;
layout(location = 1) in vec4 paint;
layout(location = 2) in vec2 place;
layout(location = 3) in vec2 details;
layout(location = 4) in float kind;

out vec4 ink;
out vec2 spot;
out vec2 pattern;
flat out int shape;

uniform mat4 toClip;
uniform vec3 eye;
uniform vec3 haze;
uniform vec2 hazeRange;

void main()
{
    float clear = exp(min(hazeRange.x - distance(eye, corner), 0.0) / hazeRange.y);
    ink = vec4(mix(haze, paint.rgb, clear), paint.a);
    spot = place;
    pattern = details;
    shape = int(kind);
    gl_Position = toClip * vec4(corner, 1.0);
}
