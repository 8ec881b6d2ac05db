using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>Vehicles on the battlefield: one model per unit, in its side's colour, with a header above it.</summary>
public static class BattlefieldUnits
{
    private const float FlightHeight = 0.85f;

    private static readonly Plate
        frame = new(Palette.Outline) { Radius = 14, ShadowOpacity = 0.4f },
        track = new(Color.Hex("#2A3152")) { Radius = 8 },
        playerHealth = new(Color.Hex("#7BE06B"), Color.Hex("#35B04A")) { Radius = 8, EdgeHighlight = 0.4f },
        enemyHealth = new(Color.Hex("#FF8A70"), Color.Hex("#E8352E")) { Radius = 8, EdgeHighlight = 0.4f };

    /// <summary>Creates a vehicle that faces a point on the ground.</summary>
    public static Model Vehicle(string id, int side, Vector3 position, Vector3 facing, bool isParked = false)
    {
        var rig = Units.Vehicle(id, new Look
        {
            Tint = Palette.Owners[side],
            OutlineColor = Palette.Outline,
            Brightness = 1.2f,
        });
        var isFlying = IsFlying(id);
        rig.Root.Scaled(Battlefield.VehicleScale).At(0, isFlying && !isParked ? FlightHeight : 0.08f, 0);
        var yaw = MathF.Atan2(facing.X - position.X, facing.Z - position.Z) * 180 / MathF.PI;
        return new Model().Named(id).Has(rig.Root.Rotated(yaw)).At(position.X, position.Y, position.Z);
    }

    /// <summary>The level and the health of a unit. Health is green for the player and red for the enemy.</summary>
    public static Model WithHeader(this Model unit, int side, int level, float health)
    {
        var bar = Panel(side == 0 ? playerHealth : enemyHealth, Stretch(4));
        (bar.FillMode, bar.FillAmount) = (FillMode.Bar, health);
        return unit.Has(new Sign { MinScale = 1 }.At(0, HeaderHeight(unit), 0).Has(
            Panel(frame, Center(14, 0).Sized(124, 28), Panel(track, Stretch(4)), bar),
            Badge(side, level).At(Center(-56))));
    }

    /// <summary>A floating number or word, such as "DODGE", above the header of a unit.</summary>
    public static Model WithPopup(this Model unit, string text, TextPreset preset, Color color) =>
        unit.Has(new Sign { MinScale = 1, Order = 3 }.At(0, HeaderHeight(unit), 0)
            .Has(Text(preset with { Color = color }, Center(0, 56).Sized(300, 80), text)));

    public static Model Burning(this Model unit)
    {
        unit.Body().Look.Burning = 0.22f;
        return unit.Has(EffectAt("Burning", 0.35f, 1.5f));
    }

    /// <summary>Ice covers the vehicle and crystals hold it.</summary>
    public static Model Frozen(this Model unit)
    {
        unit.Body().Look.Freezing = 0.75f;
        return unit.Has(Shape("Battlefield/IceCage").Outlined().Scaled(1.2f).At(0, 0.04f, 0), EffectAt("Freezing", 0.3f, 1.5f));
    }

    public static Model Shielded(this Model unit) => unit.Has(EffectAt("Shield", 0.3f, 1.75f));

    private static Image Badge(int side, int level) =>
        new Image { Sprite = Ornaments.Hexagon(side == 0 ? Blue : Red) }.At(Box(66, 66)).Has(Text(Small, Stretch(), $"{level}"));

    private static float HeaderHeight(Model unit) =>
        unit.Body().Transform.LocalPosition.Y + (IsFlying(unit.Object.Name) ? 1.7f : 2);

    private static bool IsFlying(string id) => id is "Helicopter" or "Dragonfly" or "Swift" or "Tempest" or "Comet" or "Phoenix";

    private static Model Body(this Model unit) => unit.Object.Children[0].GetComponent<Model>()!;

    private static Model EffectAt(string effect, float height, float scale)
    {
        var holder = new Model().Named(effect).At(0, height, 0).Scaled(scale);
        Template.Nest<SceneObject>($"Effects/{effect}.prefab").SetParent(holder.Object, keepWorld: false);
        return holder;
    }
}
