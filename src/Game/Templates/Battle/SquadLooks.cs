/*
 * Gives a unit everything that is seen and heard of it, and wires the views into the rule
 * components that drive them. WithSquadLook is the entry for squads: it places the vehicle, builds
 * the column and shot views, then calls WithCombatViews for the parts shared with bosses and adds
 * dust, boost flames and the suppression aura. The views are attached to components that must
 * already be on the unit, so the rules come first. Heights matter too, because WithCombatViews
 * reads the vehicle's position to place its effects.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using Skirmish.Framework.Audio;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Battle.Units.Views.EffectPool;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// <summary>The models, effects and sounds of squads.</summary>
internal static class SquadLooks
{
    /// <summary>
    /// The sign stands PlateHeight above the vehicle's base: at 1.15 for ground and water squads,
    /// at 0.85 + 1.15 = 2 for helicopters.
    /// </summary>
    private const float VehicleScale = 1.2f, FlightHeight = 0.85f, PlateHeight = 1.15f;

    /// <summary>Adds the column of vehicles and its views. Call it after adding the rule components.</summary>
    public static void WithSquadLook(this Unit squad, GunRig vehicle, UnitType type)
    {
        var isFlying = type == UnitType.Helicopter;
        var weapon = WeaponOf(type);
        var height = isFlying ? FlightHeight : 0;
        // Has to happen before WithCombatViews, which derives the effect heights from this
        // position.
        vehicle.Root.Scaled(VehicleScale).At(0, height, 0);
        if (isFlying) vehicle.Root.Bobbing(0.06f, seconds: 1.7f);
        // Spacing grows with the vehicle, so large models do not overlap. A size of 1.2 puts rows
        // 0.78 apart on the ground and 0.864 in the air, where rotors need more room.
        var size = vehicle.Turret.Transform.Scale.X;
        var column = new SquadColumn
        {
            vehicle = vehicle.Root,
            rowSpacing = size * (isFlying ? 0.72f : 0.65f),
            sideOffset = size * (isFlying ? 0.36f : 0.29f),
        };

        squad.GetComponent<FighterViewComponent>()!.shootKey = weapon.Sound;
        var shots = new ShotView { column = column, muzzle = vehicle.Muzzle, Looks = ShotLooks(weapon.Color) };
        // Tells the shot view whether real projectiles fly. The fighter must have been added by
        // now, or a projectile squad would be taken for one without.
        shots.hasProjectiles = squad.GetComponent<BulletFighterComponent>() != null;
        var entry = new InvaderView { scalableTransform = vehicle.Root.Transform, invadeAudio = "squad_enter" };
        // The entry view gets the sign and the path line as the objects to disable. The path line
        // is created right here, which also links it to the owner renderer and the movement.
        entry.disableObjects = [squad.Object.FindInChildren<Sign>()!.Object, squad.AddPathLine(new AttackPathRenderer())];
        squad.With(column, shots, entry).WithCombatViews(vehicle, height + PlateHeight);
        // This one is optional: a unit without the component just gets no last strike effect,
        // while the other lookups in this method expect their component to exist.
        squad.GetComponent<BoomDeathRattle>()?.particle = Template("LastStrike");
        if (!isFlying) squad.AddDust(type == UnitType.Hovercraft ? Effects.Spray() : Effects.Dust());
        squad.AddBoost(squad.GetComponent<AcceleratorBuff>()!);
        squad.AddAura(squad.GetComponent<SuppressionBuff>()!);
    }

    /// <summary>Adds what squads and bosses share: hit reactions, popups, and the views of buffs and abilities.</summary>
    public static void WithCombatViews(this Unit unit, GunRig vehicle, float plateHeight)
    {
        var plate = unit.Object.FindInChildren<Sign>()!.At(0, plateHeight, 0);

        // Outlines and fine details darken a small model.
        vehicle.Root.Look.Brightness = 1.35f;
        // The height of the vehicle's base: 0 for ground squads, 0.85 for helicopters, whose
        // effects then start at 1.05.
        var bodyHeight = vehicle.Root.Transform.LocalPosition.Y;
        var anchor = new Model().Named("Effects").At(0, bodyHeight + 0.2f, 0);
        var particles = new ParticleContainer { container = anchor.Object };
        // The view and the badge need each other: the badge contains the view's text, so the view
        // is created first and receives its container once the badge exists.
        var suppressed = new SuppressedView { text = Text(Theme.Small, Center(-12, -24).Sized(40, 40), "{0}") };
        var badge = Group(Center(-56).Sized(40, 40),
            Panel(new Plate(AbilityEffects.Suppression), Center().Sized(40, 40), Icon("Snail", Center().Sized(30, 30))),
                suppressed.text);
        suppressed.container = badge.Object;
        // Starts hidden. The power component gets the object below, together with the vehicle as
        // parent of the protection shield.
        var shieldBadge = Panel(new Plate(AbilityEffects.Shielded), Center(52).Sized(44, 44), Icon("Shield", Box(34, 34)))
            .Inactive();
        plate.Has(badge, shieldBadge);
        unit.Has(anchor).With(
            new HitView { body = vehicle.Root },
            new DamageObserver { parent = plate.Transform },
            new RaisedPowerObserver { parent = plate.Transform },
            suppressed,
            particles,
            new BuffViewContainer { effectViews = [View<StunBuffView>("Stun", "stun")] },
            new AbilityViewContainer
            {
                effectViews =
                [
                    View<VampirismAbilityView>("Vampirism", "heal"),
                    View<ReinforcementAbilityView>("Reinforcement", "building_reinforced"),
                    View<EnergyWaveAbilityView>("EnergyWave", "energy_wave"),
                ],
            });
        // These components have to be on the unit already. Both offsets follow the body height, so
        // effects of a flying unit appear at the vehicle and not on the ground.
        unit.GetComponent<DamageEffects>()!.particleOffset = anchor.Transform.LocalPosition;
        unit.GetComponent<KilledPowerView>()!.bodyOffset = Vector3.UnitY * bodyHeight;
        var power = unit.GetComponent<PowerComponent>()!;
        (power.protectionShieldParent, power.shieldBadge) = (vehicle.Root.Object, shieldBadge.Object);

        // Creates a view whose particles go into the unit's one shared container, which sits at
        // the effects anchor. The effect name selects the particle template, the audio key the
        // sound.
        T View<T>(string effect, AudioKey audio) where T : BaseEffectView, new() =>
            new() { particleViewData = new ParticleViewData(Template(effect)), particleContainer = particles, audio = audio };
    }

    /// <summary>Adds the dotted line along the rest of the unit's path, and returns the line's object.</summary>
    public static SceneObject AddPathLine(this Unit unit, AttackPathRenderer renderer)
    {
        // The same line goes to the renderer, which draws the path, and to the owner renderer,
        // which needs it too. The unit must have both a UnitOwnerRenderer and a movement
        // component.
        var line = renderer.pathLineRenderer = new WorldLine { Order = -1, HasDotRims = true };
        unit.GetComponent<UnitOwnerRenderer>()!.pathLine = line;
        unit.Has(line.Named("PathLine")).With(renderer).GetComponent<BaseMovementComponent>()!.attackPathRenderer = renderer;
        return line.Object;
    }

    /// <summary>
    /// Tanks and any type without a row of its own get the ember colour and the plain shot sound.
    /// </summary>
    public static (Color Color, AudioKey Sound) WeaponOf(UnitType type) => type switch
    {
        UnitType.Helicopter => (Palette.Gold, "shot_rapid"),
        UnitType.Hovercraft => (Palette.Copper, "shot_light"),
        UnitType.Buffer => (Palette.Plasma, "shot_beam"),
        _ => (Palette.Ember, "shot"),
    };

    private static (Strikes, ShotLook)[] ShotLooks(Color color)
    {
        // The base that most rows vary: a critical strike keeps its tracer but doubles the scale
        // and changes tint, impact and sound. Burning and freezing start afresh with a white tint,
        // so the weapon's colour does not stain their own tracers.
        var plain = new ShotLook(Template("Tracer"), color, Scale: 1, Template("Hit"));
        return
        [
            (Strikes.Critical,
                plain with { Tint = Palette.Danger, Scale = 2, Impact = Template("CriticalHit"), Sound = "critical" }),
            (Strikes.Burning, new ShotLook(Template("FlameTracer"), Color.White, Scale: 1, Template("FlameHit"), "ignite")),
            (Strikes.Freezing, new ShotLook(Template("IceTracer"), Color.White, Scale: 1, Template("IceHit"), "freeze")),
            (Strikes.Multi, plain with { Tint = AbilityEffects.Suppression, Scale = 1.6f, Sound = "rocket" }),
            (Strikes.Double, plain with { Tracer = Template("TwinTracer"), Tint = Palette.Plasma, Scale = 1.3f }),
            (Strikes.None, plain),
        ];
    }

    private static void AddDust(this Unit squad, Particles dust)
    {
        // The emitter sits just above the ground and behind the centre, since vehicles face +z.
        var view = new GroundEffectMovementView { effects = [dust] };
        squad.Has(dust.At(0, 0.08f, -0.35f)).With(view).GetComponent<MovementComponent>()!
            .movementView = view;
    }

    private static void AddBoost(this Unit squad, AcceleratorBuff accelerator)
    {
        // The flames start inactive, and the view that is handed to the buff holds them.
        var flames = AbilityEffects.Boost().At(0, 0.3f, -0.3f).Inactive();
        squad.Has(flames).With(accelerator.acceleratorView = new AcceleratorView { acceleratorParticle = flames });
    }

    private static void AddAura(this Unit squad, SuppressionBuff aura)
    {
        // Pulses and area both have a diameter of 1, so one scale fits both.
        var pulses = AbilityEffects.Pulses(diameter: 1, AbilityEffects.Suppression.WithAlpha(0.6f));
        // The area is itself turned by 90 degrees to lie flat; turning its child by -90 cancels
        // that for the pulses.
        var area = AbilityEffects.Area(AbilityEffects.Suppression.WithAlpha(0.22f)).Has(pulses.Rotated(0, -90));
        // Raised by 0.07 to keep it off the ground surface, and inactive at first like the aura's
        // collider.
        var container = new Model().Named("Aura").At(0, 0.07f, 0).Has(area).Inactive();
        squad.Has(container).With(aura.suppressionView =
            new SuppressionView { radiusSprite = area, suppressionParticle = pulses, container = container.Object });
    }
}
