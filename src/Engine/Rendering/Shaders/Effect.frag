in vec4 effectColor;
in vec2 quadCoord;
in float glow;
flat in int shape;
out vec4 color;

uniform sampler2D spriteTexture;

// Antialiased step: 1 for a distance below 1, and 0 above it.
float inside(float distance)
{
    return 1.0 - smoothstep(1.0 - fwidth(distance) * 1.5, 1.0, distance);
}

// Alpha of the shape at this fragment. The shape numbers are the values of EffectShape.
float coverage()
{
    float radius = length(quadCoord);
    if (shape == 1 || shape == 7) return inside(radius);
    if (shape == 2) return pow(max(1.0 - radius * radius, 0.0), 1.5);
    if (shape == 3) return inside(radius) * smoothstep(0.55, 0.85, radius);
    if (shape == 4) return inside(sqrt(abs(quadCoord.x)) + sqrt(abs(quadCoord.y)));
    return shape == 5 ? inside(abs(quadCoord.y)) : 1.0;
}

void main()
{
    color = vec4(effectColor.rgb * effectColor.a, effectColor.a);
    if (shape == 6) color *= texture(spriteTexture, vec2(0.5 + quadCoord.x * 0.5, 0.5 - quadCoord.y * 0.5));
    if (shape == 7) color = mix(vec4(0.7 * color.a), color, inside(length(quadCoord) * 1.35));
    color *= coverage();
    color.a *= 1.0 - glow;
}
