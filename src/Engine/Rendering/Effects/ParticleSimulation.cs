/*
 * Holds particles in a pooled array and advances them on each Step, which first ages, moves and
 * drops the existing ones and then, while emitting, adds new ones from the rate and the bursts.
 * Start and Stop only switch that emission, so live particles carry on. The public Emit bypasses
 * the cycle and adds all bursts at once with negative ages. Both ways end in Add, which samples
 * the style and grows the array when needed.
 */
using System.Buffers;

namespace Skirmish.Engine.Rendering.Effects;

public struct Particle
{
    public Vector3 Position, Velocity;
    public Color Tint;

    /// <summary>A negative age is the delay before the particle appears.</summary>
    public float Age, Lifetime, StartSize, Rotation, AngularVelocity;

    /// <summary>The elapsed fraction of the lifetime, from 0 to 1.</summary>
    public readonly float NormalizedAge => Age / Lifetime;
}

/// <summary>The particle simulation, independent of rendering. Particles are stored oldest first.</summary>
public sealed class ParticleSimulation(ParticleStyle style, RandomSource random)
{
    // Rented: most emitters on pooled objects are idle at any one time.
    private Particle[] particles = [];
    /// <summary>
    /// Only the first count entries are live; the rest of the rented array holds leftovers.
    /// </summary>
    private int count;
    /// <summary>
    /// The position in the current cycle, and the fraction of a particle that Rate still owes.
    /// </summary>
    private float time, pending;

    public ParticleStyle Style => style;

    public bool IsEmitting { get; private set; }

    /// <summary>
    /// Includes delayed particles, so readers must skip negative ages. Do not keep the span across
    /// Clear or growth, which give the array back to the pool.
    /// </summary>
    public ReadOnlySpan<Particle> Alive => particles.AsSpan(0, count);

    public void Start() => (IsEmitting, time, pending) = (true, 0, 0);
    public void Stop() => IsEmitting = false;

    public void Clear()
    {
        ArrayPool<Particle>.Shared.Return(particles);
        particles = [];
        count = 0;
    }

    public float Size(in Particle particle) => particle.StartSize * (style.SizeOverLife?.Evaluate(particle.NormalizedAge) ?? 1);

    public Color Color(in Particle particle) => style.ColorOverLife.Evaluate(particle.NormalizedAge) * particle.Tint;

    /// <summary>Adds the particles of all bursts at once. Each burst's time becomes a delay.</summary>
    public void Emit(in Emission emission)
    {
        var transform = Matrix4x4.CreateScale(emission.Scale) with { Translation = emission.Position };
        foreach (var burst in style.Bursts)
        {
            Add(burst.Count, transform);
            // Taken after Add, which may have replaced the array. A delay of 1 and a burst at 0.5
            // give an age of -1.5.
            foreach (ref var particle in particles.AsSpan(count - burst.Count, burst.Count))
            {
                (particle.Age, particle.Tint) = (-emission.Delay - burst.At, emission.Tint);
                particle.Velocity += emission.Velocity;
            }
        }
    }

    /// <summary>The emitter's transform is given in simulation space. Its scale applies to size, speed and gravity.</summary>
    public void Step(float seconds, in Matrix4x4 emitterTransform)
    {
        var gravityStep = new Vector3(0, style.Gravity * ScaleOf(emitterTransform) * seconds, 0);
        // The exponential makes the decay independent of the frame rate: two half steps damp as
        // much as one whole step.
        var damping = MathF.Exp(-style.Drag * seconds);
        // Compacts in place and keeps the order; survivors never exceeds i, so no unread particle
        // is overwritten.
        var survivors = 0;
        for (var i = 0; i < count; i++)
        {
            var particle = particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime) continue;
            if (particle.Age >= 0)
            {
                particle.Velocity = particle.Velocity * damping - gravityStep;
                particle.Position += particle.Velocity * seconds;
                particle.Rotation += particle.AngularVelocity * seconds;
            }
            particles[survivors++] = particle;
        }
        count = survivors;
        // Emitting last leaves new particles at their start position until the next step.
        if (IsEmitting) Emit(seconds, emitterTransform);
    }

    private void Emit(float seconds, in Matrix4x4 emitterTransform)
    {
        // At a rate of 30 and steps of 1/60 s, pending gains 0.5, so every second step adds one
        // particle.
        pending += Math.Min(seconds, style.Duration - time) * style.Rate;
        Add((int)pending, emitterTransform);
        pending -= (int)pending;

        // The interval excludes its end, so a burst on the border between two steps fires once.
        AddBursts(time, time + seconds, emitterTransform);
        time += seconds;
        if (time < style.Duration) return;
        // Carries the overshoot into the next cycle: 1.01 s with a duration of 1 leaves 0.01,
        // whose bursts are added right away.
        time -= style.Duration;
        IsEmitting = style.IsLooping;
        if (IsEmitting) AddBursts(0, time, emitterTransform);
    }

    private void AddBursts(float from, float until, in Matrix4x4 emitterTransform)
    {
        foreach (var burst in style.Bursts)
            if (burst.At >= from && burst.At < until) Add(burst.Count, emitterTransform);
    }

    private void Add(int amount, in Matrix4x4 emitterTransform)
    {
        var scale = ScaleOf(emitterTransform);
        for (; amount > 0; amount--)
        {
            if (count == particles.Length) Grow();
            var (start, direction) = style.Emitter.Sample(random);
            particles[count++] = new Particle
            {
                Position = Vector3.Transform(start, emitterTransform),
                Velocity = Vector3.TransformNormal(direction, emitterTransform) * style.Speed.Sample(random),
                Tint = Rendering.Color.White,
                Lifetime = style.Lifetime.Sample(random),
                StartSize = style.Size.Sample(random) * scale,
                Rotation = style.Rotation.Sample(random),
                AngularVelocity = style.AngularVelocity.Sample(random),
            };
        }
    }

    /// <summary>
    /// The length of the transformed y axis, which stands for the whole scale if the axes differ.
    /// </summary>
    private static float ScaleOf(in Matrix4x4 emitterTransform) =>
        new Vector3(emitterTransform.M21, emitterTransform.M22, emitterTransform.M23).Length();

    private void Grow()
    {
        var larger = ArrayPool<Particle>.Shared.Rent(count + 1);
        Alive.CopyTo(larger);
        // Return only after copying, because another renter may then overwrite the array.
        ArrayPool<Particle>.Shared.Return(particles);
        particles = larger;
    }
}
