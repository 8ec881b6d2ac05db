/*
 * Simulates particles in a growing array whose first count entries are alive. Step ages and moves
 * the living, closes the gaps that the dead leave, and only then emits, so new particles start at
 * age 0 and first move in the next step. Start and Stop affect emission only, while Clear removes
 * the living and lets emission go on.
 */
namespace Skirmish.Engine.Rendering;

/// One thing of many that live for a moment.
public struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, FullSize, Turn, Spin;

    /// Of its life, from 0 to 1.
    public readonly float Part => Age / Life;
}

/// The life of particles, whoever draws them. The oldest come first.
public sealed class ParticleCloud(ParticleStyle style, RandomSource random)
{
    private Particle[] particles = new Particle[16];
    private int count;
    /// <summary>
    /// Seconds into the current round, and the fraction of a particle that the rate has yet to
    /// deliver.
    /// </summary>
    private float time, owed;

    public ParticleStyle Style => style;

    /// New ones are still to come.
    public bool IsEmitting { get; private set; }

    /// <summary>
    /// A view into the array itself, so use it before the next Step, which overwrites or replaces
    /// the entries.
    /// </summary>
    public ReadOnlySpan<Particle> Alive => particles.AsSpan(0, count);

    public void Start() => (IsEmitting, time, owed) = (true, 0, 0);
    public void Stop() => IsEmitting = false;
    public void Clear() => count = 0;

    public float Size(in Particle particle) => particle.FullSize * (style.SizeOverLife?.At(particle.Part) ?? 1);

    public Color Color(in Particle particle) => style.Colors.At(particle.Part);

    /// The place is where the emitter stands, in the space in which the particles live. A larger emitter makes larger ones.
    public void Step(float seconds, in Matrix4x4 place)
    {
        var fall = new Vector3(0, style.Gravity * ScaleOf(place) * seconds, 0);
        // Exponential decay makes the loss independent of the step length: with a drag of 1, about
        // 37% of the speed is left after a second, however it is divided.
        var slower = MathF.Exp(-style.Drag * seconds);
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var particle = particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Velocity = particle.Velocity * slower - fall;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
            // Moves survivors forward in their old order, which keeps the oldest first.
            particles[left++] = particle;
        }
        count = left;
        if (IsEmitting) Emit(seconds, place);
    }

    private void Emit(float seconds, in Matrix4x4 place)
    {
        // At a rate of 30 and steps of 1/60 s, each step owes half a particle, so every second
        // step adds one. Time beyond the duration does not count.
        owed += Math.Min(seconds, style.Duration - time) * style.Rate;
        Add((int)owed, place);
        owed -= (int)owed;

        AddBursts(time, time + seconds, place);
        time += seconds;
        if (time < style.Duration) return;
        // Keeps the overrun. With a duration of 1, a step of 0.02 from 0.99 leaves 0.01, and
        // bursts due in that time must still come in this step.
        time -= style.Duration;
        IsEmitting = style.IsLooping;
        if (IsEmitting) AddBursts(0, time, place);
    }

    private void AddBursts(float from, float until, in Matrix4x4 place)
    {
        // The end is excluded, so a burst on the border of two steps comes only once.
        foreach (var burst in style.Bursts)
            if (burst.At >= from && burst.At < until) Add(burst.Count, place);
    }

    private void Add(int more, in Matrix4x4 place)
    {
        var scale = ScaleOf(place);
        for (; more > 0; more--)
        {
            if (count == particles.Length) Array.Resize(ref particles, count * 2);
            var (start, way) = style.Emitter.Pick(random);
            particles[count++] = new Particle
            {
                Position = Vector3.Transform(start, place),
                Velocity = Vector3.TransformNormal(way, place) * style.Speed.Pick(random),
                Life = style.Life.Pick(random),
                FullSize = style.Size.Pick(random) * scale,
                Turn = style.Turn.Pick(random),
                Spin = style.Spin.Pick(random),
            };
        }
    }

    /// <summary>
    /// The length of the transformed y axis stands for the whole scale, so x and z are expected to
    /// be scaled alike.
    /// </summary>
    private static float ScaleOf(in Matrix4x4 place) => new Vector3(place.M21, place.M22, place.M23).Length();
}
