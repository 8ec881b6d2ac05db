/*
 * Checks particle effects at two levels: Particles components inside a running Host, and a
 * ParticleSimulation stepped directly. The component tests cover how an effect with a nested
 * effect ends and what an interruption does to its end action. The simulation test compares count,
 * age, position and color with values calculated from the style.
 */
namespace Skirmish.Engine.Tests.Rendering;

public sealed class ParticlesTests
{
    [Fact]
    public void Effect_ends_with_its_last_particle_when_headless()
    {
        using var host = new Host();
        var explosion =
            new Particles(new ParticleStyle
            {
                Duration = 0.1f,
                Bursts = [new Burst(3)],
                Lifetime = 0.2f
            })
            { StopAction = ParticleStopAction.Destroy };
        // The nested burst starts at 0.05 s and lives for 1 s, so it outlasts the outer particles
        // and sets the end at 1.05 s.
        explosion.Has(new Particles(new ParticleStyle { Duration = 0.1f, Bursts = [new Burst(5, At: 0.05f)], Lifetime = 1 }));
        host.Scenes.Active.Add(explosion);

        // 30 frames are 0.5 s: the outer particles are gone, but the nested ones keep the whole
        // effect playing.
        host.Step(30);
        Assert.True(explosion.IsPlaying);
        GameTime.Scale = 0;
        // With time stopped, 600 frames must not age the particles, nor count in the end time
        // checked below.
        host.Step(600);
        Assert.True(explosion.IsPlaying);
        GameTime.Scale = 1;
        host.Run(() => Frames.Until(() => !explosion.IsAlive()));
        Assert.Equal(1.05f, GameTime.Now, 0.06f);
    }

    [Fact]
    public void Interrupted_effect_does_not_run_its_end_action_when_reactivated()
    {
        using var host = new Host();
        var dust = new Particles(new ParticleStyle { Bursts = [new Burst(3)] })
        {
            PlaysOnEnable = false,
            StopAction = ParticleStopAction.Deactivate
        };
        host.Scenes.Active.Add(dust);
        dust.Play();
        host.Step();
        dust.Object.SetActive(false);
        dust.Object.SetActive(true);
        // If the interruption counted as an ending, this step would run the stop action and
        // deactivate the object again.
        host.Step();
        Assert.True(dust.IsActive);
    }

    [Fact]
    public void Particles_follow_the_rate_speed_gravity_and_colors_of_their_style()
    {
        var style = new ParticleStyle
        {
            Duration = 1,
            IsLooping = true,
            Rate = 30,
            Bursts = [new Burst(10)],
            Lifetime = 10,
            Emitter = Emitter.Cone(angle: 0),
            Speed = 2,
            Gravity = 1,
            ColorOverLife = Gradient.Of(Color.White, Color.Black),
        };
        var cloud = new ParticleSimulation(style, new RandomSource(1));
        cloud.Start();
        var emitterTransform = Matrix4x4.CreateTranslation(5, 0, 0);
        for (var i = 0; i < 95; i++) cloud.Step(0.02f, emitterTransform);
        // 95 steps of 0.02 s are 1.9 s: 30 * 1.9 = 57 particles from the rate, and a burst of 10
        // at the start of each of two loops. None has reached its lifetime of 10 s.
        Assert.Equal(57 + 10 * 2, cloud.Alive.Length, 1f);

        cloud.Stop();
        var oldest = cloud.Alive[0];
        // Launched upwards at speed 2 with gravity 1.
        Assert.Equal(1.9f, oldest.Age, 0.03f);
        Assert.Equal(5, oldest.Position.X, 0.001f);
        Assert.Equal(2 * oldest.Age - oldest.Age * oldest.Age / 2, oldest.Position.Y, 0.05f);
        // At age 1.9 of 10, the blend from white to black has gone 19% of the way.
        Assert.Equal(0.81f, cloud.Color(oldest).R, 0.01f);

        // 501 steps are 10.02 s, just over a lifetime, so even the youngest particle expires,
        // provided that Stop ended the emission.
        for (var i = 0; i < 501; i++) cloud.Step(0.02f, emitterTransform);
        Assert.Equal(0, cloud.Alive.Length);
    }
}
