using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Creates the entities of units and of their abilities.</summary>
internal sealed class UnitFactory(EcsSharedData battle)
{
    private const float RotationSpeed = 5;

    private readonly World world = battle.World;

    public void Create(UnitWrapper unit, Vector3 position)
    {
        if (unit.StartHealth <= 0) battle.Log.Error($"The unit {unit.Id} has no health for the auto-battle.");
        // Both sides face each other.
        var rotation = RotateSystem.LookRotation(unit.Group == 0 ? -Vector3.UnitZ : Vector3.UnitZ);
        var (entity, body) = (world.CreateEntity(), unit.Unit.AutoBattlerBody);
        unit.Entity = world.Pack(entity);
        Add(new UnitComponent(unit));
        Add(new GroupComponent(unit.Group));
        Add(new TransformComponent(position, rotation));
        Add(new ColliderComponent(body.Size, IsFlying: body.FlightHeight > 0));
        Add(new ViewCenterComponent(body.ViewCenter + new Vector3(0, body.FlightHeight, 0)));
        Add(new ProjectileLinkComponent(body));
        Add(new SpawnIndexComponent());
        Add(CreateAttributes(unit));
        Add(new PathComponent());
        Add(new MovementDirectionComponent());
        Add(new LookRotationComponent(rotation));
        Add(new AttackCooldownComponent());
        Add(new ViewEffectsComponent());
        if (body.Turret != null) Add(new GunRotateComponent(rotation, body.Turret.RotationSpeed));
        unit.Abilities = [.. unit.Unit.AutoBattlerAbilities.OfType<AbilityWrapper>().Where(IsValid).Select(CreateAbility)];

        void Add<T>(T component) where T : struct => world.GetPool<T>().Add(entity, component);

        bool IsValid(AbilityWrapper wrapper)
        {
            if (AbilityRules.FindFault(wrapper.Ability) is not { } fault) return true;
            battle.Log.Error($"The ability \"{wrapper.IconId}\" of {unit.Id} is ignored: {fault}");
            return false;
        }

        UnitAbility CreateAbility(AbilityWrapper wrapper)
        {
            var holder = world.CreateEntity();
            world.GetPool<AbilityOwner>().Add(holder, new AbilityOwner(unit.Entity));
            world.GetPool<AbilityCooldownComponent>().Add(holder, new AbilityCooldownComponent(wrapper));
            if (unit.Group != 0) world.GetPool<AutoUseAbilityComponent>().Add(holder);
            return new UnitAbility(world, world.Pack(holder), wrapper);
        }
    }

    public void Destroy(UnitWrapper unit)
    {
        unit.KeepPose();
        world.DeleteEntity(unit.Entity.Id);
        foreach (var ability in unit.Abilities) ability.Delete();
    }

    private static AttributesComponent CreateAttributes(UnitWrapper unit)
    {
        var (attributes, parameters) = (new AttributesComponent(), unit.Unit.AutoBattlerParameters);
        attributes.Initialize(AttributeType.Attack, parameters.DamageCoefficient.Value);
        attributes.Initialize(AttributeType.AttackRange, parameters.AttackRange.Value);
        attributes.Initialize(AttributeType.AttackSpeed, parameters.AttackSpeed.Value);
        attributes.Initialize(AttributeType.Health, unit.StartHealth);
        attributes.Initialize(AttributeType.MovementSpeed, parameters.MovementSpeed.Value);
        attributes.Initialize(AttributeType.RotationSpeed, RotationSpeed);
        return attributes;
    }
}
