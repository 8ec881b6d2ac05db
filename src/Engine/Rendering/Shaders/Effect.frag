in vec4 ink;
in vec2 spot;
in vec2 pattern;
flat in int shape;
out vec4 color;

uniform sampler2D picture;

// 1 within the border at 1, and smooth over the pixel where the border lies.
float inside(float distance)
{
    return 1.0 - smoothstep(1.0 - fwidth(distance) * 1.5, 1.0, distance);
}

// How much of a shape covers this spot of it.
float cover()
{
    float away = length(spot);
    if (shape == 1) return inside(away);
    if (shape == 2) return pow(max(1.0 - away * away, 0.0), 1.5);
    if (shape == 3) return inside(away) * smoothstep(0.55, 0.85, away);
    if (shape == 4) return inside(sqrt(abs(spot.x)) + sqrt(abs(spot.y)));
    return shape == 5 ? inside(abs(spot.y)) : 1.0;
}

// Where along the way of filling this spot lies, from 0 to 1.
float filledAt()
{
    int way = int(pattern.y);
    if (way == 1) return 0.5 - spot.x * 0.5;
    if (way == 2) return 0.5 + spot.y * 0.5;
    if (way == 3) return 0.5 - spot.y * 0.5;
    if (way == 4) return fract(atan(spot.x, spot.y) / 6.2831853);
    if (way == 5) return fract(-atan(spot.x, spot.y) / 6.2831853);
    return 0.5 + spot.x * 0.5;
}

void main()
{
    color = vec4(ink.rgb * ink.a, ink.a);
    if (shape == 6)
    {
        color *= texture(picture, vec2(0.5 + spot.x * 0.5, 0.5 - spot.y * 0.5));
        if (filledAt() > pattern.x) color = vec4(0.0);
    }
    else
    {
        color *= cover();
        color.a *= 1.0 - pattern.x;
    }
}
