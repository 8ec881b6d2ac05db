/*
 * Measures the CPU time of physics steps in which 300 spheres, all of them moving, run into each
 * other on a square. Play counts the overlap events, so that a crowd that hardly meets fails
 * instead of giving a good time.
 */
namespace Skirmish.Bench;

/// A crowd of bodies on a square, each on its way from edge to edge, that meet each other and some that stand.
internal static class Crossing
{
    private const float Half = 10;

    /// Seconds that the steps take.
    public static double Play(int steps)
    {
        using var host = new Host(new HostOptions { Seed = 1 });
        var (entered, exited) = (0, 0);
        for (var i = 0; i < 300; i++)
        {
            var walker = new Walker(host.Random.Range(-Half, Half), host.Random.Range(-Half, Half), host.Random.Range(0f, MathF.Tau));
            walker.Entered.Subscribe(_ => entered++);
            walker.Exited.Subscribe(_ => exited++);
            host.Scenes.Active.Add(walker.Named("Walker").With(new SphereCollider { Radius = 0.4f }));
        }
        // Lets the crowd mix and buffers grow before the time starts. The counters already run
        // during these steps.
        host.Step(1800);

        var seconds = Measure.Seconds(() => host.Step(steps));
        if (entered < steps || exited < steps) throw new InvalidOperationException($"Only {entered} met: this measures nothing.");
        return seconds;
    }

    private sealed class Walker(float x, float z, float direction) : Body
    {
        private Vector3 speed = new Vector3(MathF.Cos(direction), 0, MathF.Sin(direction)) * 1.5f;

        protected override void Created() => Place(new Vector3(x, 0, z));

        protected override void FixedStep()
        {
            // A walker still takes the step that crosses the edge and only then turns: with a
            // delta of 0.02 it goes from 9.99 to 10.02, then back to 9.99.
            var next = Transform.Position + speed * GameTime.Delta;
            if (MathF.Abs(next.X) > Half) speed.X = -speed.X;
            if (MathF.Abs(next.Z) > Half) speed.Z = -speed.Z;
            MoveTo(next);
        }
    }
}
