/*
 * Holds the data and abilities of one unit and builds the scene object from which its battle
 * entity is made. Create pairs the abilities with icons, sets the place and rotation, and adds an
 * EntityBehaviour with the components from CreateComponents. No entity exists at that point:
 * UnitFactory converts the EntityBehaviour later, and UnitWrapper then finds this component on the
 * same object.
 */
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>A unit that can be placed on the field. A battle without views uses it without a scene.</summary>
public sealed class UnitBehaviour(UpgradedUnitData unit, IReadOnlyList<(Sprite? Icon, Ability Ability)> abilities) : Component
{
    /// <summary>
    /// Used for each unit, as the unit's parameters are not asked for a rotation speed.
    /// RotateSystem multiplies it by the step duration to get the share of a turn.
    /// </summary>
    private const float RotationSpeed = 5;
    private const int ModifierSlots = 20;

    public UpgradedUnitData Unit => unit;
    public string Id => unit.Id;
    public IReadOnlyList<(Sprite? Icon, Ability Ability)> Abilities => abilities;

    /// <summary>Creates the object of a unit, which faces the other side.</summary>
    /// <param name="icons">The icons of the abilities; null for a battle without views.</param>
    public static UnitBehaviour Create(UpgradedUnitData unit, int group, Vector3 position, SpriteAtlas? icons = null)
    {
        // OfType leaves out entries that are no AbilityWrapper, null included. Without an atlas
        // the icon is null, and UnitFactory then adds no icon component.
        var abilities = unit.AutoBattlerAbilities.OfType<AbilityWrapper>()
            .Select(wrapper => (icons?[wrapper.IconId], wrapper.Ability)).ToArray();
        var behaviour = new UnitBehaviour(unit, abilities);
        var root = new SceneObject($"{unit.Id} [{group}]").With(behaviour);
        (root.Transform.Position, root.Transform.Rotation) =
            (position, Rotations.LookAlong(group == 0 ? -Vector3.UnitZ : Vector3.UnitZ));
        // The rotation must be set before this: the look rotation and the turret start with it, so
        // a new unit has nothing to turn toward until another look rotation is set.
        root.AddComponent(new EntityBehaviour { components = CreateComponents(unit, group, root.Transform.Rotation) });
        return behaviour;
    }

    private static IComponent[] CreateComponents(UpgradedUnitData unit, int group, Quaternion rotation)
    {
        var body = unit.AutoBattlerBody;
        // The flight height is not part of the entity's position, so it is added to the points
        // that need it. With a height of 2, a muzzle at y 0.5 ends up at 2.5. If there is a
        // turret, its position gets the height and the muzzles are passed on unchanged.
        var height = new Vector3(0, body.FlightHeight, 0);
        // Systems pick their units by these components. Without StuckComponent, for example, a
        // unit would silently drop out of StuckUnitSystem.
        List<IComponent> components =
        [
            new GroupComponent(group), CreateAttributes(unit.AutoBattlerParameters),
            new ColliderComponent(body.Size, IsFlying: body.FlightHeight > 0), new StuckComponent(), new PathComponent(),
            new MovementDirectionComponent(), new LookRotationComponent(rotation), new AttackCooldownComponent(),
            new ViewCenterComponent(body.ViewCenter + height),
            new ProjectileLinkComponent(
                body.Projectile.MovementSpeed, body.Projectile.RotationSpeed, body.Projectile.MovementType,
                body.Projectile.MaxParabolaHeight, body.Projectile.View ?? ProjectileLinkComponent.GetDefaultView(unit.UnitType),
                body.Turret == null ? Array.ConvertAll(body.Muzzles, muzzle => muzzle + height) : body.Muzzles),
        ];
        // UnitWrapper.TurretRotation reads the first element of this component whenever the body
        // has a turret, so both must depend on the same condition.
        if (body.Turret is { } turret)
            components.Add(new GunRotateComponent([new GunRotateComponent.Data(turret.Position + height, rotation)
            {
                AllowHorizontalRotation = true,
                RotateSpeed = turret.RotationSpeed,
            }]));
        return [.. components];
    }

    private static AttributesComponent CreateAttributes(UnitParameters parameters)
    {
        var attributes = AttributesComponent.Create(ModifierSlots);
        attributes.Initialize(AttributeType.Attack, parameters.DamageCoefficient.Value);
        attributes.Initialize(AttributeType.AttackRange, parameters.AttackRange.Value);
        attributes.Initialize(AttributeType.AttackSpeed, parameters.AttackSpeed.Value);
        // A unit whose parameters have no health starts with 0.
        attributes.Initialize(AttributeType.Health, parameters.Health?.Value ?? 0);
        attributes.Initialize(AttributeType.MovementSpeed, parameters.MovementSpeed.Value);
        attributes.Initialize(AttributeType.RotationSpeed, RotationSpeed);
        return attributes;
    }
}
