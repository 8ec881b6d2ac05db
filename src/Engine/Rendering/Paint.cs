namespace Skirmish.Engine.Rendering;

/// <summary>The color of a mesh face. <see cref="Owned"/> is the share, 0 to 1, that the model's tint replaces.</summary>
public readonly record struct Paint(Color Color, float Owned = 0)
{
    public Paint Lighter(float amount = 0.12f) => With(Color.White, amount);

    public Paint Darker(float amount = 0.2f) => With(Color.Black, amount);

    /// <summary>
    /// Mixes in a fixed color, so that the final color is shifted by <paramref name="amount"/> whatever the tint.
    /// </summary>
    public Paint With(Color other, float amount)
    {
        var tintShare = Owned * (1 - amount);
        return new Paint(Color.Lerp(Color, other, amount / (1 - tintShare)), tintShare);
    }

    public static implicit operator Paint(Color color) => new(color);
}
