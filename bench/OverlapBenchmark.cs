/*
 * Gives the CPU time of a number of steps with 300 bouncing spheres that overlap now and then. The
 * seed fixes their start places and directions, so runs are comparable. Event counters guard the
 * result: with too few meetings, Run throws.
 */
namespace Skirmish.Bench;

/// <summary>300 bodies that bounce around in a square and raise overlap events.</summary>
internal static class OverlapBenchmark
{
    private const float HalfSize = 10;

    /// <summary>Returns the CPU time of the steps in seconds.</summary>
    public static double Run(int steps)
    {
        using var host = new Host(new HostOptions { Seed = 1 });
        var (entered, exited) = (0, 0);
        for (var i = 0; i < 300; i++)
        {
            var walker = new Walker(
                host.Random.Range(-HalfSize, HalfSize), host.Random.Range(-HalfSize, HalfSize), host.Random.Range(0f, MathF.Tau));
            walker.Entered.Subscribe(_ => entered++);
            walker.Exited.Subscribe(_ => exited++);
            host.Scenes.Active.Add(walker.Named("Walker").With(new SphereCollider { Radius = 0.4f }));
        }
        // Warms up the simulation outside the timing, after all walkers have been added.
        host.Step(1800);

        var seconds = Measure.Seconds(() => host.Step(steps));
        if (entered < steps || exited < steps) throw new InvalidOperationException($"Too few overlaps to measure: {entered}.");
        return seconds;
    }

    private sealed class Walker(float x, float z, float direction) : Body
    {
        private Vector3 velocity = new Vector3(MathF.Cos(direction), 0, MathF.Sin(direction)) * 1.5f;

        protected override void OnCreated() => Teleport(new Vector3(x, 0, z));

        protected override void OnFixedUpdate()
        {
            // Only the sign of the velocity changes at the edge, not this step's target, so a
            // walker may stand outside by less than one step. The next step brings it back, and a
            // corner flips both axes.
            var next = Transform.Position + velocity * GameTime.Delta;
            if (MathF.Abs(next.X) > HalfSize) velocity.X = -velocity.X;
            if (MathF.Abs(next.Z) > HalfSize) velocity.Z = -velocity.Z;
            MoveTo(next);
        }
    }
}
