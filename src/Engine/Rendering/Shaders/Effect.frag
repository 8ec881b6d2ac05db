in vec4 ink;
in vec2 spot;
in vec2 dashes;
flat in int shape;
out vec4 color;

uniform sampler2D picture;

// 1 within the border at 1, and smooth over the pixel where the border lies.
float inside(float distance)
{
    return 1.0 - smoothstep(1.0 - fwidth(distance) * 1.5, 1.0, distance);
}

float cover()
{
    float away = length(spot);
    if (shape == 1) return inside(away);
    if (shape == 2) return pow(max(1.0 - away * away, 0.0), 1.5);
    if (shape == 3) return inside(away) * smoothstep(0.55, 0.85, away);
    if (shape == 4) return inside(sqrt(abs(spot.x)) + sqrt(abs(spot.y)));
    if (shape == 5) return inside(abs(spot.y));
    if (shape == 6)
    {
        float along = mod(spot.x, dashes.x + dashes.y) - dashes.x * 0.5;
        return inside(length(vec2(max(abs(along) - dashes.x * 0.5 + 1.0, 0.0), spot.y)));
    }
    return 1.0;
}

void main()
{
    color = ink;
    if (shape == 7) color *= texture(picture, spot * 0.5 + 0.5);
    else color.a *= cover();
}
