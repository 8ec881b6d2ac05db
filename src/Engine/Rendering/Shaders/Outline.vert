flat out vec4 ink;

uniform vec2 thickness; // Of a line, in halves of the picture.

void main()
{
    ink = outline;
    gl_Position = toClip * vec4(inWorld(corner), 1.0);
    vec2 way = (toClip * vec4(turned(outwards), 0.0)).xy / thickness;
    gl_Position.xy += normalize(way + vec2(0.000001)) * thickness * gl_Position.w;
    if (outline.a == 0.0) gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
}
