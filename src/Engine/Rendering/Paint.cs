namespace Skirmish.Engine.Rendering;

/// <summary>The color of a mesh face. <see cref="TintShare"/> is the share, 0 to 1, that the model's tint replaces.</summary>
public readonly record struct Paint(Color Color, float TintShare = 0)
{
    public Paint Lighter(float amount = 0.12f) => MixedWith(Color.White, amount);

    public Paint Darker(float amount = 0.2f) => MixedWith(Color.Black, amount);

    /// <summary>
    /// Mixes in a fixed color, so that the final color is shifted by <paramref name="amount"/> whatever the tint.
    /// </summary>
    public Paint MixedWith(Color other, float amount)
    {
        var tintShare = TintShare * (1 - amount);
        return new Paint(Color.Lerp(Color, other, amount / (1 - tintShare)), tintShare);
    }

    public static implicit operator Paint(Color color) => new(color);
}
