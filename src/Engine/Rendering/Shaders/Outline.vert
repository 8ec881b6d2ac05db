flat out vec4 ink;

uniform vec2 thickness; // Of a line, in halves of the picture.

void main()
{
    ink = outline;
    vec4 point = inPicture(inWorld(corner));
    vec2 way = (toClip * vec4(turned(outwards), 0.0)).xy / thickness;
    point.xy += way / max(length(way), 0.000001) * thickness * point.w;
    gl_Position = outline.a > 0.0 ? point : nowhere;
}
