namespace Skirmish.Engine.Rendering;

/// What a face of a mesh is painted with. `Owned` is the part of the colour that its owner decides, 0 to 1.
public readonly record struct Paint(Color Color, float Owned = 0)
{
    public Paint Lighter(float part = 0.12f) => With(Color.White, part);

    public Paint Darker(float part = 0.2f) => With(Color.Black, part);

    /// With so much of another colour in it, whoever the owner is.
    public Paint With(Color other, float part)
    {
        var owned = Owned * (1 - part);
        return new Paint(Color.Lerp(Color, other, part / (1 - owned)), owned);
    }

    public static implicit operator Paint(Color color) => new(color);
}
