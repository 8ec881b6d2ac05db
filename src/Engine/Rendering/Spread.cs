namespace Skirmish.Engine.Rendering;

/// <summary>A range for uniformly distributed random values.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float constant) => new(constant, constant);

    public float Pick(RandomSource random) => Least == Most ? Least : random.Range(Least, Most);
}
