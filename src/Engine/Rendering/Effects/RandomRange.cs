namespace Skirmish.Engine.Rendering.Effects;

/// <summary>A range for uniformly distributed random values.</summary>
public readonly record struct RandomRange(float Min, float Max)
{
    public static implicit operator RandomRange(float constant) => new(constant, constant);

    public float Sample(RandomSource random) => Min == Max ? Min : random.Range(Min, Max);
}
