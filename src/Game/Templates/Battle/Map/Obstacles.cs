/*
 * Builds the prefabs of things that stand on a tile: rock, wood, ruin, two kinds of mine and a
 * barricade. The scenery is just models under an obstacle component. Both mines go through AsMine,
 * which sets the explosion, the attack rule and the collider, so a change there affects land and
 * sea alike. The barricade is the one with states: it holds a whole and a ruined model and wires
 * up the views, sounds and animations for damage and destruction.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Views;
using Skirmish.Templates.Battle.Vfx;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Map;

internal static class Obstacles
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    [Template("Map/Rock.prefab", Label)]
    private static void Rock(EnvironmentObstacle obstacle) => obstacle.Has(Shape("Stones/Cliff").Scaled(2.2f));

    /// <summary>
    /// One large tree stands in the middle and six smaller ones on the corners around it. The term
    /// i % 3 gives the scales 1.3, 1.47 and 1.64 twice over, and the turn grows by 70 degrees per
    /// tree, so neighbours differ without any random numbers.
    /// </summary>
    [Template("Map/Wood.prefab", Label)]
    private static void Wood(EnvironmentObstacle obstacle) =>
        obstacle.Has(Tree().Scaled(2.1f)).Has([.. Footprint.Polygon(6, 0.54f)
            .Select((corner, i) => Tree().At(corner.X, 0, corner.Y).Rotated(70 * i).Scaled(1.3f + i % 3 * 0.17f))]);

    private static Model Tree() => Shape("Trees/Fir").With(new ForestTree());

    [Template("Map/Ruin.prefab", Label)]
    private static void Ruin(EnvironmentObstacle obstacle) => obstacle.Has(
        Shape("Stones/Ruin").Rotated(105).Scaled(1.45f),
        Tree().At(0.05f, 0, -0.15f).Scaled(1.6f),
        Tree().At(0.5f, 0, -0.05f).Rotated(70).Scaled(1.2f));

    [Template("Map/Mine.prefab", Label)]
    private static void Mine(MineObstacle obstacle) => obstacle.AsMine(Shape("Mines/Land").Scaled(2).Outlined());

    [Template("Map/SeaMine.prefab", Label)]
    private static void SeaMine(SeaMine obstacle)
    {
        // From the ground of a flooded tile to the water surface.
        obstacle.seaMineOffset.Y = CoreConstants.HEIGHT_OFFSET_Y + CoreConstants.WATER_LINE_Y;
        obstacle.AsMine(Shape("Mines/Sea").Scaled(1.8f).Outlined().Bobbing(0.05f, seconds: 3));
    }

    /// <summary>Blocks squads until they destroy it.</summary>
    [Template("Map/Barricade.prefab", Label)]
    private static void Barricade(DamageableObstacle obstacle)
    {
        // The ruins start inactive, so a new barricade shows the whole model.
        var (whole, ruins) = (Shape("Defences/Barricade").Outlined(), Shape("Defences/Planks").Inactive());
        // PlaysOnEnable is off because the burst belongs to the Destroyed state below; otherwise
        // it would play as soon as the barricade appears.
        var collapse = new Particles(Vfx.Styles.Chunks(22, Palette.Wood)) { PlaysOnEnable = false }.At(0, 0.3f, 0);
        // Each state names the model it enables and asks for the other views to be disabled, so
        // whole and ruins take turns. A further model has to be listed in a state to take part in
        // this.
        ChangeableViewData[] views =
        [
            new(ChangeableViewType.Active) { ViewToEnable = [whole.Object], IsDisableOtherView = true },
            new(ChangeableViewType.Destroyed)
            {
                ViewToEnable = [ruins.Object],
                IsDisableOtherView = true,
                AudioKeys = ["explosion"],
                ParticleSystems = [collapse],
            },
        ];
        var progress = new Image { Sprite = new Plate(Palette.Gold) { Radius = 8 }, FillMode = FillMode.Bar }
            .At(Stretch(42, 10, 10, 10));
        var bar = new Sign().At(0, 0.9f, 0).Has(
            Panel(new Plate(Palette.Outline) { Radius = 16 }, Box(130, 38), Icon("Fence", Left(23).Sized(30, 30)), progress));
        obstacle.takeDamageAudioKey = "hit";
        obstacle.Explained("explain_barricade");
        // The assignment inside the call stores the splinters on the obstacle and adds the same
        // object as a child; the two animations below are stored and added in the same way.
        obstacle.Has(whole, ruins, bar, collapse, obstacle.takeDamageParticle = Effects.Splinters().At(0, 0.3f, 0)).With(
            new ChangeableViewComponent { changeableViews = views },
            new SpriteRendererProgressBarView { viewGroup = bar.Object, spriteRenderer = progress },
            obstacle.takeDamageAnimation = TimelinePresets.Shake(whole, distance: 0.08f, seconds: 0.3),
            obstacle.destroyAnimation = TimelinePresets.Pop(ruins, from: 0.6f),
            new SphereCollider { Radius = 0.6f });
    }

    /// <summary>
    /// Expects a finished body, since it is stored, added as a child and not changed further.
    /// SeaMine sets its offset before calling this.
    /// </summary>
    private static void AsMine(this MineObstacle obstacle, Model body)
    {
        obstacle.body = body.Object;
        obstacle.explosionKey = "explosion";
        obstacle.attackRule = new PassableUnitAttackRule(PassableType.Ground);
        obstacle.Explained("explain_mine").Has(body).With(new SphereCollider { Radius = 0.7f });
    }
}
