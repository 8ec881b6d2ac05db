using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle;

public static class Numbers
{
    private static readonly Plate
        plate = new(Color.White, Color.White.Times(0.72f)) { Radius = 22, Edge = 0.3f },
        rim = new(Color.White) { Radius = 28 },
        frame = new(Palette.Outline) { Radius = 31, Shadow = 0.4f },
        gold = new(Color.Hex("#FFEE8A"), Color.Hex("#FFAE1A")) { Radius = 30 };

    /// Makes this a building that grows and can be taken, with its number at a height and its owner's colours on all that
    /// it has by then. Around the number a rim fills until the next point; it is gold when there is none to come.
    public static T Occupied<T>(this T building, float height, string glyph = "Home") where T : Component
    {
        var (back, growth) = (Panel(plate, Middle().Sized(122, 56)), Panel(rim, Middle().Sized(132, 66)));
        growth.Filling = Filling.Clockwise;
        var (number, full) = (Text(Count with { Size = 46 }, Whole(50, 0, 6, 0)), Panel(gold, Middle().Sized(137, 71)).Asleep());
        var sign = new Sign { LeastScale = 0.85f }.At(0, height, -0.6f)
            .Has(Panel(frame, Middle().Sized(142, 76)), growth, full, back.Has(Icon(glyph, Left(30).Sized(42, 42)), number));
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
            new OccupiedOwnerView { backgroundSprites = [back], foregroundSprites = [growth] },
            new GrowthPowerView { fillSprite = growth, powerText = number, fullRim = full });
    }

    /// Shows whose a squad is, its size at a height, and what happens to it. When it dies, all models that it has by then fly
    /// apart.
    public static T Counted<T>(this T squad, float height) where T : Component
    {
        var (back, number) = (Panel(plate, Middle().Sized(62, 44)), Text(Count, Whole(4)));
        var (sign, room) = (new Sign().At(0, height, 0).Has(back.Has(number)), new SphereCollider { Radius = 0.6f });
        foreach (var model in squad.Object.FindAll<Model>())
            model.With(new Debris { IsEnabled = false, Size = model.Mesh!.Most - model.Mesh.Least });
        return squad.Has(sign).With(
            room, new OwnerComponent(), new UnitOwnerRenderer { backgroundPowerSprite = back }, new PowerComponent(), new DamageEffects(),
            new KilledPowerView
            {
                current = squad.Object,
                sizeCollider = room,
                destroyAudio = "explosion",
                powerText = number,
                disableObjects = [sign.Object],
            });
    }
}
