/*
 * Builds the camps of the roadmap and the units that stand in them. Each call of Camp gives a new
 * camp with its own environment, paint and sign, while Models is one shared table that makes a
 * unit from its id. A unit contains both the intact vehicle and its wreck, and a sign contains a
 * plate for each kind of camp. The builders only create these alternatives and hand them to the
 * view objects, which have to switch between them.
 */
using Skirmish.AutoBattle.Preview;
using Skirmish.AutoBattle.Views;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The camps along the roadmap and the vehicles in them.</summary>
internal static class RoadmapCamps
{
    /// <summary>
    /// Roadmap gives the preview the same height as each camp gets here, so the two agree on where
    /// the floor is.
    /// </summary>
    public const float FloorHeight = 0.44f;

    /// <summary>
    /// Shared by the vehicle and its wreck, so that one can take the place of the other at nearly
    /// the same size.
    /// </summary>
    private const float VehicleScale = 3.2f;

    /// <summary>
    /// Each entry has a number of units and then exactly that many points. The entries aren't
    /// sorted, since the one for five comes first, so an index into the array is not a number of
    /// units.
    /// </summary>
    private static readonly PreviewOrderConfig[] orders =
    [
        new(5, new(0, -0.2f), new(-1.35f, 0.95f), new(1.35f, 0.95f), new(-1.6f, -1.35f), new(1.6f, -1.35f)),
        new(1, new Vector2(0, 0)),
        new(2, new(-1.1f, 0), new(1.1f, 0)),
        new(3, new(0, 0.8f), new(-1.5f, -0.7f), new(1.5f, -0.7f)),
        new(4, new(-0.95f, 1.05f), new(0.95f, 1.05f), new(-1.8f, -1.05f), new(1.8f, -1.05f)),
        new(6, new(0, 0.9f), new(-1.8f, 0.6f), new(1.8f, 0.6f), new(0, -1.2f), new(-1.8f, -1.2f), new(1.8f, -1.2f)),
    ];

    /// <summary>
    /// The same layout of entries for a camp with a boss. With two or more units, the first point
    /// has the lowest y of its entry: for five units it is -1, while the others are at 1.2 and
    /// -0.4.
    /// </summary>
    private static readonly PreviewOrderConfig[] bossOrders =
    [
        new(5, new(0, -1), new(-1, 1.2f), new(1, 1.2f), new(-1.95f, -0.4f), new(1.95f, -0.4f)),
        new(1, new Vector2(0, 0)),
        new(2, new(-0.9f, -0.5f), new(1.1f, 0.7f)),
        new(3, new(0, -0.8f), new(-1.2f, 1), new(1.2f, 1)),
        new(4, new(0, -1), new(0, 1.3f), new(-1.7f, 0.5f), new(1.7f, 0.5f)),
        new(6, new(0, -1), new(0, 1.4f), new(-1.6f, 0.8f), new(1.6f, 0.8f), new(-2, -0.8f), new(2, -0.8f)),
    ];

    /// <summary>
    /// Stores a function for each id, so building the table builds no vehicles. An id added to
    /// Units gets its model here without further changes.
    /// </summary>
    public static readonly ModelsConfig Models =
        new([.. Units.Ids.Concat(Units.BossIds).Select(id => new ModelParams(id, () => Unit(id)))]);

    public static RoadmapItemView Camp()
    {
        // One Look is shared by the environment and the shapes of this camp, and each call makes a
        // new one, so camps don't share their paint. It starts with the second of the two side
        // colours below.
        var paint = new Look { Tint = Palette.Owners[1], OutlineColor = Palette.Outline };
        var fortress = Shape("Roadmap/Fortress", paint).At(0, 0, -3.3f);
        var environment = new RoadmapItemEnvironment
        {
            sideColors = [Palette.Owners[0], Palette.Owners[1]],
            paint = paint,
            fortress = fortress.Object,
        };
        var camp = new RoadmapItemView
        {
            environment = environment,
            previewOrders = orders,
            bossOrders = bossOrders,
            floorHeight = FloorHeight,
            bossScale = 1.22f,
        };
        return camp.Named("Camp").With(environment).Has(Shape("Roadmap/Camp", paint), fortress,
            Shape("Battlefield/Banner", paint).At(-2.9f, 0.2f, -2.9f), Shape("Battlefield/Banner", paint).At(2.9f, 0.2f, -2.9f),
            Shape("Roadmap/Tent", paint).At(-4.9f, 0, 0.3f).Rotated(38).Scaled(0.9f),
            Shape("Roadmap/Tent", paint).At(4.7f, 0, -1.9f).Rotated(-30).Scaled(0.8f),
            LevelSign(environment));
    }

    private static PreviewUnitModel Unit(string id)
    {
        var look = new Look { Tint = Palette.Owners[1], OutlineColor = Palette.Outline, Brightness = 1.2f };
        var (vehicle, turret, _) = Units.Vehicle(id, look);
        // The time of a swing depends on the length of the id, so units with ids of different
        // lengths turn out of step: six letters give 2 + 6 * 0.17 = 3.02 seconds.
        var lookout = Lookout(turret, seconds: 2 + id.Length * 0.17);
        vehicle.Scaled(VehicleScale);
        var wreck = Wreck(id).Inactive();
        var crown = Shape("Roadmap/Crown", new Look { OutlineColor = Palette.Outline }).Inactive();
        // The crown is a child of the vehicle and grows with its scale. The wreck is added beside
        // the body, not inside it, so hiding the body or the vehicle doesn't hide the wreck.
        var body = new Model().Named("Body").Has(vehicle.Has(crown));
        var unit = new PreviewUnitModel
        {
            body = body.Object,
            crown = crown.Object,
            wreck = wreck.Object,
            previewUnitDeathView = new RagdollDeathView
            {
                particleScale = BattlefieldUnits.EffectScale,
                disableView = vehicle.Object,
                rootParent = vehicle.Transform,
            },
        };
        // Runs after the lookout and the vehicle exist, because it collects the moving parts: the
        // turret's timeline and each Spin under the vehicle. Those of the wreck aren't among them,
        // as it has its own root.
        unit.previewUnitDeathView.SetCustomAnimator([lookout, .. vehicle.Object.FindAllInChildren<Spin>()]);
        return unit.Named(id).Has(body, wreck, unit.previewUnitDeathView);
    }

    /// <summary>Turns the turret slowly from side to side.</summary>
    private static Timeline Lookout(Model turret, double seconds)
    {
        // When the turret isn't a part of that name, the angle is 0 and the tween runs from 0 to
        // 0. The caller still gets a timeline to hand on, but the model doesn't swing.
        var angle = turret.Object.Name == "Turret" ? 14 : 0;
        var lookout = new Timeline(_ => Tween.To(-angle, angle, seconds, value => turret.Rotated(value))
            .Eased(Ease.InOutSine).Looped(LoopMode.Yoyo)).PlayOnEnable();
        turret.With(lookout);
        return lookout;
    }

    /// <summary>
    /// Builds a second vehicle from the same id with a darker and paler look of its own, so the
    /// intact one keeps its colours.
    /// </summary>
    private static Model Wreck(string id)
    {
        var burnt = new Look { Tint = Palette.Owners[1], OutlineColor = Palette.Outline };
        (burnt.Brightness, burnt.Desaturation) = (0.45f, 0.7f);
        var wreck = Units.Vehicle(id, burnt);
        // A vehicle without a separate turret returns its root as the turret. It is skipped here,
        // or the offset meant for the turret would move the whole wreck.
        if (wreck.Turret != wreck.Root) wreck.Turret.Rotated(50, 14).At(0.06f, 0.16f, -0.05f);
        foreach (var spin in wreck.Root.Object.FindAllInChildren<Spin>()) spin.IsEnabled = false;
        // The pose comes from the length of the id, so it varies between units but is the same
        // each time. Five letters give a turn of 185 and a last angle of 1 * 22 - 11 = 11; six
        // give 222 and -11.
        wreck.Root.Scaled(VehicleScale * 0.92f).Rotated(id.Length * 37, 4, id.Length % 2 * 22 - 11);
        return new Model().Named("Wreck").Has(wreck.Root, Effects.Smoke().Scaled(2));
    }

    /// <summary>The name plate on the front edge of a camp.</summary>
    private static Sign LevelSign(RoadmapItemEnvironment camp)
    {
        Label enemy = Text(), boss = Text(), won = Text();
        // The camp gets all three labels in one list, so the level can be written without asking
        // which plate is shown.
        camp.levelTexts = [enemy, boss, won];
        // The plates share one place on the sign. The boss and won plates have wider margins, 64
        // and 50 instead of 10, which keep the text clear of the picture on their left edge.
        var (enemyPlate, bossPlate, wonPlate) = (
            Plate(Red, 220, enemy), Plate(Violet, 290, boss, 64).Has(BossBadge(84).At(Left(20))),
            Plate(Blue, 250, won, 50).Has(Art("Check", Left(16).Sized(72, 66))));
        (camp.enemySign, camp.bossSign, camp.wonSign) = (enemyPlate.Object, bossPlate.Object, wonPlate.Object);
        // Attached to the won plate but not set to play when enabled, so it waits for a start
        // through the camp's field.
        camp.celebration = TimelinePresets.Pop(from: 0.3f, seconds: 0.4);
        wonPlate.With(camp.celebration);
        var sign = new Sign { MinScale = 1 }.At(0, 0, 3.5f).Has(enemyPlate, bossPlate, wonPlate);
        camp.sign = sign.Object;
        return sign;

        // The with expression changes the radius on a copy, so the shared colour from the theme
        // keeps its own.
        static Image Plate(Plate color, float width, LabelSlot text, float margin = 10) =>
            Panel(color.Outlined(6) with { Radius = 24 }, Box(width, 70), text.Fit(Medium, Stretch(margin, 0, 10, 6)));
    }
}
