namespace Skirmish.Engine.Rendering;

/// A number that chance picks between two others.
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float always) => new(always, always);

    public float Pick(RandomSource random) => Least == Most ? Least : random.Range(Least, Most);
}
