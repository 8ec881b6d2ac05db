using Skirmish.Templates.Battle.Vfx;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.AutoBattle;

/// <summary>Shots and abilities on the battlefield. Its vehicles are larger than squads, and so are its effects.</summary>
public static class BattlefieldEffects
{
    /// <summary>The marked area of an ability: a tinted disc with a bright double rim and running pulses.</summary>
    public static Model Area(Vector3 center, float radius, Color color) => new Model().At(center.X, 0.1f, center.Z).Has(
        AbilityEffects.Area(color.WithAlpha(0.34f)).Scaled(radius * 2),
        Rim(radius, 0.24f, Outline.WithAlpha(0.6f), order: 1), Rim(radius, 0.14f, Color.Lerp(color, Snow, 0.6f), order: 2),
        Rim(radius * 0.87f, 0.06f, Color.Lerp(color, Snow, 0.45f), order: 1),
        AbilityEffects.Pulses(radius * 2.4f, Color.Lerp(color, Snow, 0.4f)));

    /// <summary>Burning ground inside an area.</summary>
    public static Particles Flames(float radius) =>
        Layer(Clouds(0, 0.62f, 0.9f, Lamp, Ember, Danger.WithAlpha(0.85f), Iron.WithAlpha(0.5f)).Looping(60) with
        {
            Emitter = Emitter.Cone(10, radius),
            Speed = new RandomRange(0.5f, 1.4f),
            Drag = 0.5f,
        });

    /// <summary>A burning rock on its way down, with a tail towards where it came from.</summary>
    public static Model Meteor(Vector3 position, float size)
    {
        var from = position + new Vector3(-0.5f, 1, 0.5f) * size * 4.2f;
        var rock = Shape("Battlefield/Meteor", new Look { OutlineColor = Outline }).Scaled(size)
            .At(position.X, position.Y, position.Z);
        var sparks = Layer(Clouds(0, size * 0.8f, 0.45f, Lamp, Ember, Danger.WithAlpha(0.5f)).Looping(40) with { Speed = 0.4f });
        return new Model().Has(
            Tail(position, from, size * 1.5f, Danger.WithAlpha(0), Danger.WithAlpha(0.9f)),
            Tail(position, Vector3.Lerp(position, from, 0.8f), size * 1.1f, Ember.WithAlpha(0), Ember),
            Tail(position, Vector3.Lerp(position, from, 0.6f), size * 0.7f, Lamp.WithAlpha(0), Lamp),
            sparks.At(position.X - size * 0.2f, position.Y + size * 0.5f, position.Z), rock);
    }

    public static Particles Explosion(float size) => Layered(size,
        Clouds(0, 0.7f, 0.7f, Iron.WithAlpha(0.85f), Steel.WithAlpha(0.6f), Concrete.WithAlpha(0.3f)).Looping(16),
        Clouds(0, 0.75f, 0.55f, Snow, Lamp, Ember, Danger, Iron).Looping(46), Sparks(0, 8, Lamp).Looping(40),
        Chunks(0, Earth).Looping(14));

    /// <summary>A rocket with its smoke. The tail is painted; in the game a trail draws it.</summary>
    public static Model Rocket(Vector3 from, Vector3 position) => Flying("Shots/Rocket", from, position, 3.4f).Has(
        Tail(position, from, 0.42f, Snow.WithAlpha(0), Snow.WithAlpha(0.9f)),
        Tail(position, Vector3.Lerp(position, from, 0.35f), 0.26f, Ember.WithAlpha(0), Lamp));

    public static Model Shell(Vector3 from, Vector3 position) => Flying("Shots/Shell", from, position, 3.2f).Has(
        Tail(position, from, 0.3f, Lamp.WithAlpha(0), Lamp.WithAlpha(0.95f)));

    public static Model Icicle(Vector3 from, Vector3 position) => Flying("Shots/Icicle", from, position, 3.6f).Has(
        Tail(position, from, 0.3f, Plasma.WithAlpha(0), Foam));

    public static Particles MuzzleFlash(float size = 1) => Layered(size,
        Clouds(0, 0.34f, 0.3f, Lamp, Haze.WithAlpha(0.8f)).Looping(20), Flash(1.1f, Gold, seconds: 0.2f).Looping(12));

    /// <summary>A jagged beam with a white core.</summary>
    public static Model Lightning(Vector3 from, Vector3 to, Color color)
    {
        var random = new RandomSource((long)(from.X * 100 + to.Z * 77));
        var points = new Vector3[9];
        for (var i = 0; i < points.Length; i++)
        {
            var jitter = i is 0 or 8 ? 0 : 0.3f;
            points[i] = Vector3.Lerp(from, to, i / 8f)
                + new Vector3(random.Range(-jitter, jitter), random.Range(-jitter, jitter), random.Range(-jitter, jitter));
        }
        return new Model().Has(
            Line(0.5f, color.WithAlpha(0.3f), order: 2), Line(0.24f, color, order: 3), Line(0.1f, Snow, order: 4));

        WorldLine Line(float width, Color lineColor, int order)
        {
            var line = new WorldLine { Width = width, Colors = lineColor, Order = order, IsOnTop = true };
            line.SetPoints(points);
            return line;
        }
    }

    /// <summary>The marks of a tracked or wheeled vehicle between two points on the ground.</summary>
    public static Model Tracks(Vector3 from, Vector3 to)
    {
        var side = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * 0.5f;
        return new Model().Has(Track(side), Track(-side));

        WorldLine Track(Vector3 offset)
        {
            var colors = Gradient.Of(Wood.WithAlpha(0), Wood.WithAlpha(0.26f));
            var line = new WorldLine { Width = 0.26f, Colors = colors, Order = -1 };
            line.SetPoints(from + offset + Vector3.UnitY * 0.06f, to + offset + Vector3.UnitY * 0.06f);
            return line;
        }
    }

    private static Model Flying(string mesh, Vector3 from, Vector3 position, float scale)
    {
        var direction = Vector3.Normalize(position - from);
        var (yaw, pitch) = (MathF.Atan2(direction.X, direction.Z), -MathF.Asin(direction.Y));
        return new Model().Has(Shape(mesh, new Look { OutlineColor = Outline }).Scaled(scale)
            .At(position.X, position.Y, position.Z).Rotated(yaw * 180 / MathF.PI, pitch * 180 / MathF.PI));
    }

    private static WorldLine Tail(Vector3 head, Vector3 end, float width, Color fade, Color color)
    {
        var line = new WorldLine { StartWidth = 0.02f, EndWidth = width, Colors = Gradient.Of(fade, color), Order = 1 };
        line.SetPoints(end, head);
        return line;
    }

    private static WorldLine Rim(float radius, float width, Color color, int order) =>
        new WorldLine { Width = width, Colors = color, Order = order }.With(new RimShape(radius));

    private static Particles Layered(float size, params ReadOnlySpan<ParticleStyle> styles)
    {
        var root = Layer(styles[0]).Scaled(size);
        for (var i = 1; i < styles.Length; i++) root.Has(new Model().Has(Layer(styles[i], order: 1 + i)));
        return root;
    }

    /// <summary>Draws the line of its object as a circle on the ground around the object.</summary>
    private sealed class RimShape(float radius) : Component
    {
        protected override void OnStarted() => GetComponent<WorldLine>()!.SetPoints([.. Enumerable.Range(0, 49).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 48);
            return Transform.Position + new Vector3(sin * radius, 0.02f, cos * radius);
        })]);
    }
}
