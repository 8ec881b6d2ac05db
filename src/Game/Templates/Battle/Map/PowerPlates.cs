using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle.Map;

public static class PowerPlates
{
    /// <summary>The plates of buildings are drawn in front of moving ones.</summary>
    private const int SquadOrder = 1, BossOrder = 2, BuildingOrder = 3;

    private const double SecondsOfFullWord = 4;
    private const string ChargeGlyph = "BatteryCharging";

    private static readonly Plate
        plate = new(Color.White, Color.White.MultiplyRgb(0.72f)) { Radius = 22, EdgeHighlight = 0.3f },
        rim = new(Color.White) { Radius = 28 },
        frame = new(Palette.Outline) { Radius = 31, ShadowOpacity = 0.4f },
        amber = new(Color.Hex("#E07B00"), Color.Hex("#A84F00")) { Radius = 24, EdgeHighlight = 0.3f },
        gold = new(Color.Hex("#FFEE8A"), Color.Hex("#FFAE1A")) { Radius = 30 };

    /// <summary>
    /// Adds power, capture and a power plate to a building. Call it after adding the models, which take the owner's colour. The
    /// plate's rim shows the progress to the next point, and is gold at maximum power.
    /// </summary>
    public static T WithBuildingPower<T>(this T building, float height, string glyph = "Home") where T : Component
    {
        var (background, growth) = (Panel(plate, Center().Sized(122, 56)), Panel(rim, Center().Sized(132, 66)));
        growth.FillMode = FillMode.Clockwise;
        growth.FillAmount = 0;
        var number = Text(PlateNumber with { Size = 46 }, Stretch(50, 0, 6, 0));
        var full = FullRim();
        var sign = new Sign { MinScale = 0.85f, Order = BuildingOrder }.At(0, height, -0.6f)
            .Has(Panel(frame, Center().Sized(142, 76)), growth, full,
                background.Has(Icon(glyph, Left(30).Sized(42, 42)), number));
        return building.Has(sign).With(
            new BuildingPlate
            {
                Sign = sign,
                PlateSize = new Vector2(142, 76),
                BodySize = new Vector2(1.6f, 1.7f),
                BodyCenter = new Vector3(0, 0.45f, 0),
                Anchors = [new(0, height, -0.6f), new(0, 0, 1.05f), new(1.35f, 0.7f, 0), new(-1.35f, 0.7f, 0)],
            },
            new OccupiedComponent
            {
                playerCapturedAudio = "building_captured",
                playerLostAudio = "building_lost",
                playerAccumulatePower = "building_reinforced",
            },
            new OccupiedOwnerView { backgroundSprites = [background], foregroundSprites = [growth] },
            new GrowthPowerView { fillSprite = growth, powerText = number, maxText = full });
    }

    /// <summary>For a moment, a word below it says what the rim means.</summary>
    private static Image FullRim()
    {
        var word = Text(PlateNumber with { Size = 30, Color = Palette.Outline }, Stretch(2), Localize("battle_full"));
        var tab = Panel(frame with { Radius = 16 }, Center(0, -52).Sized(104, 50),
            Panel(gold with { Radius = 12 }, Center().Sized(94, 40), word)).With(TimelinePresets.Pop(from: 0.5f).PlayOnEnable());
        return Panel(gold, Center().Sized(137, 71), tab.Inactive()).Inactive()
            .With(TimelinePresets.ShowFor(tab, SecondsOfFullWord).PlayOnEnable());
    }

    /// <summary>
    /// Adds an owner, power, a power plate and damage effects to a squad. Call it after adding the models, which become debris
    /// when the squad dies.
    /// </summary>
    public static T WithSquadPower<T>(this T squad, float height, KilledPowerView? view = null) where T : Component
    {
        var background = Panel(plate, Center().Sized(62, 42));
        var number = Text(PlateNumber with { Size = 36 }, Stretch(2));
        var sign = new Sign { MinScale = 1.05f, Order = SquadOrder }.At(0, height, 0)
            .Has(Panel(frame, Center().Sized(70, 50)), background.Has(number));
        var colors = new UnitOwnerRenderer { backgroundPowerSprite = background };
        return squad.WithPower(sign, new Vector2(70, 50), colors, number, view ?? new KilledPowerView());
    }

    /// <summary>Like <see cref="WithSquadPower"/>, with a large plate that has a skull badge.</summary>
    public static T WithBossPower<T>(this T boss, float height, KilledPowerView view) where T : Component
    {
        var background = Panel(plate, Box(132, 62));
        var number = Text(PlateNumber with { Size = 54 }, Stretch(36, 0, 6, 0));
        var sign = new Sign { MinScale = 1.05f, Order = BossOrder }.At(0, height, 0).Has(
            Panel(frame, Box(152, 82)), Panel(rim, Box(142, 72)), background.Has(number), BossBadge(92).At(Center(-74)));
        var colors = new UnitOwnerRendererWithPoint { backgroundPowerSprite = background };
        return boss.WithPower(sign, new Vector2(152, 82), colors, number, view);
    }

    private static T WithPower<T>(
        this T squad, Sign sign, Vector2 size, UnitOwnerRenderer colors, Label number, KilledPowerView view) where T : Component
    {
        var collider = new SphereCollider { Radius = 0.6f };
        foreach (var model in squad.Object.FindAllInChildren<Model>().Where(model => model.Mesh != null))
            model.With(new Debris { IsEnabled = false, Size = model.Mesh!.BoundsMax - model.Mesh.BoundsMin });
        view.current = squad.Object;
        view.sizeCollider = collider;
        view.powerText = number;
        view.destroyAudio = "explosion";
        view.disableObjects = [sign.Object];
        return squad.Has(sign).With(
            collider, new SquadPlate { Sign = sign, Size = size }, new OwnerComponent(), colors, new PowerComponent(),
            new DamageEffects(), view);
    }

    /// <summary>The plate above a bonus that shows its value.</summary>
    public static Sign BonusPlate(out Label number) =>
        GoldPlate(number = Text(PlateNumber with { Size = 40, Color = Palette.Outline }, Stretch(2)));

    /// <summary>The plate above a bonus without a value.</summary>
    public static Sign BonusPlate(string glyph) => GoldPlate(Icon(glyph, Box(44, 44), Palette.Outline));

    private static Sign GoldPlate(Graphic content) => new Sign { MinScale = 0.85f }.At(0, 1.55f, -0.3f)
        .Has(Panel(frame, Center().Sized(104, 60)), Panel(gold, Center().Sized(94, 50), content));

    /// <summary>Adds a charge bar above a tower's power plate. A thin line in it shows the current charging step.</summary>
    public static void WithChargeBar(this Building tower)
    {
        var view = new PowerAccumulationShootingView
        {
            progressSprite = new Image { Sprite = amber with { Radius = 10 }, FillMode = FillMode.Bar }.At(Stretch(4)),
            fillSprite = new Image { Sprite = rim, FillMode = FillMode.Bar }.At(Bottom(5).Sized(108, 4)),
            accumulationText = Text(PlateNumber with { Size = 30 }, Stretch(32, 0, 6, 0), "{0}/{1}"),
        };
        var buildingPlate = tower.GetComponent<BuildingPlate>()!;
        (view.parent, view.popupAccent) = (buildingPlate.Sign.Transform, new PopupAccent(Yellow, new Icon(ChargeGlyph)));
        buildingPlate.BarHeight = 36;
        buildingPlate.Sign.Has(Panel(frame with { Radius = 14 }, Center(0, 54).Sized(142, 40),
            view.progressSprite, view.fillSprite, Icon(ChargeGlyph, Left(20).Sized(32, 32), Yellow), view.accumulationText));
        tower.With(view);
    }
}
