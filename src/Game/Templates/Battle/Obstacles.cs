/*
 * Builds the prefabs of what stands in the way on the map: rock, wood, ruin, mines and a
 * barricade. Scenery only gets models, while both mines share Explodes, which stores the body,
 * sets the sound and adds the collider. The barricade hands its parts to the DamageableObstacle
 * itself: both models, the progress bar, the splinters and the two animations.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Biomes;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// What is in the way.
internal static class Obstacles
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    [Template("Map/Rock.prefab", Label)]
    private static void Rock(EnvironmentObstacle place) => place.Has(Shape("Stones/Cliff").Scaled(2));

    /// <summary>
    /// The six outer trees take the scales 1.3, 1.47 and 1.64 in turn, so trees on opposite corners
    /// have the same size but are turned differently.
    /// </summary>
    [Template("Map/Wood.prefab", Label)]
    private static void Wood(EnvironmentObstacle place) => place.Has(Tree().Scaled(2.1f)).Has([.. Footprint.Polygon(6, 0.54f)
        .Select((corner, i) => Tree().At(corner.X, 0, corner.Y).Turned(70 * i).Scaled(1.3f + i % 3 * 0.17f))]);

    private static Model Tree() => Shape("Trees/Fir").With(new WoodTree());

    [Template("Map/Ruin.prefab", Label)]
    private static void Ruin(EnvironmentObstacle place) => place.Has(Shape("Stones/Ruin").Turned(20).Scaled(1.2f));

    [Template("Map/Mine.prefab", Label)]
    private static void Mine(MineObstacle place) => place.Explodes(Shape("Mines/Land").Scaled(2).Outlined());

    [Template("Map/SeaMine.prefab", Label)]
    private static void SeaMine(SeaMine place) =>
        place.Explodes(Shape("Mines/Sea").Scaled(1.8f).Outlined().With(new YIdleAnimation(0.05f, 3)));

    /// Squads have to shoot their way through.
    [Template("Map/Barricade.prefab", Label)]
    private static void Barricade(DamageableObstacle place)
    {
        // Only the whole model is active at first. The shake works on it, while the pop works on
        // the ruins, which appear on destruction.
        var (whole, ruins) = (Shape("Defences/Barricade").Outlined(), Shape("Defences/Planks").Asleep());
        (place.whole, place.ruins) = (whole.Object, ruins.Object);
        place.progress = new Image { Sprite = new Plate(Palette.Danger), Filling = Filling.Bar }.At(Whole(4));
        // The panel is the frame of the bar, and the progress image lies inside it with a margin
        // of 4. The obstacle gets the image to fill and, separately, the whole sign as its
        // progress bar.
        var bar = new Sign().At(0, 0.9f, 0).Has(Panel(new Plate(Palette.Outline), Box(110, 22), place.progress));
        (place.progressBar, place.takeDamageAudioKey) = (bar.Object, "hit");
        place.Has(whole, ruins, bar, place.takeDamageParticle = Effects.Splinters().At(0, 0.3f, 0)).With(
            place.takeDamageAnimation = Motions.Shake(whole, distance: 0.08f, seconds: 0.3),
            place.destroyAnimation = Motions.Pop(ruins, from: 0.6f));
    }

    /// <summary>
    /// The body must be complete when it is passed in, including its outline and idle animation.
    /// </summary>
    private static void Explodes(this MineObstacle place, Model body)
    {
        (place.body, place.explosionKey) = (body.Object, "explosion");
        place.Has(body).With(new SphereCollider { Radius = 0.7f });
    }
}
