using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Battle;

public static class Numbers
{
    private static readonly Plate
        plate = new(Color.White.Times(0.9f), Color.White.Times(0.66f)) { Radius = 18, Edge = 0.4f, Shadow = 0.35f },
        rim = new(Color.White) { Radius = 22 };

    /// Makes this a building that grows and can be taken, with its number at a height and its owner's colours on all that
    /// it has by then. Around the number a rim fills until the next point.
    public static T Occupied<T>(this T building, float height) where T : Component
    {
        var (back, growth) = (Panel(plate, Middle().Sized(78, 54)), Panel(rim, Middle().Sized(87, 63)));
        growth.Filling = Filling.Clockwise;
        var (number, max) = (Text(Count with { Size = 40 }, Whole(4)), Text(Tiny, Bottom(3), "MAX").Asleep());
        return building.Has(new Sign().At(0, height, -0.45f).Has(growth, back.Has(number, max))).With(
            new OccupiedComponent
            {
                playerCapturedAudio = "building_captured",
                playerLostAudio = "building_lost",
                playerAccumulatePower = "building_reinforced",
            },
            new OccupiedOwnerView { backgroundSprites = [back], foregroundSprites = [growth] },
            new GrowthPowerView { fillSprite = growth, powerText = number, maxText = max });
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
