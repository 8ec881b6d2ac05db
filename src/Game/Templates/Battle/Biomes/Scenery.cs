using Skirmish.Battle.Map.Views;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

/// What several biomes have.
internal static class Scenery
{
    public static Model Firs(this Model prop) =>
        prop.Shaped("Trees/Fir").Has(Shape("Trees/Fir").At(0.24f, 0, -0.1f).Turned(50).Scaled(0.8f));

    public static Model Mountains(this Model island) => island.Shaped("Islands/Mountains").Has(
        Shape("Trees/Fir").At(0.2f, 0.6f, 1.1f).Scaled(1.2f),
        Shape("Trees/Fir").At(-1, 0.5f, 1.3f).Scaled(1.4f),
        Shape("Trees/Fir").At(2.3f, 0.4f, 0.5f));

    public static Model Sailboat(this Model boat) =>
        boat.Has(Shape("Islands/Sailboat").Turned(130).With(new YIdleAnimation(0.03f, 3)));
}
