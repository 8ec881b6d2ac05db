using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>A unit of the battle as views and the HUD see it. It can still be read after the unit's death.</summary>
public sealed class UnitWrapper
{
    private readonly EcsManager manager;
    private Pose lastPose;
    private Quaternion lastTurretRotation = Quaternion.Identity;

    internal UnitWrapper(EcsManager manager, UpgradedUnitData unit, int group) =>
        (this.manager, Unit, Group) = (manager, unit, group);

    public UpgradedUnitData Unit { get; }
    public string Id => Unit.Id;

    /// <summary>The side: 0 is the player.</summary>
    public int Group { get; }

    /// <summary>In the order of the unit's definition.</summary>
    public IReadOnlyList<UnitAbility> Abilities { get; internal set; } = [];

    /// <summary>The ability on the button of the unit's card.</summary>
    public UnitAbility? ActiveAbility => Abilities.FirstOrDefault(ability => ability.Ability.AbilityType == AbilityType.Active);

    public PackedEntity Entity { get; internal set; }
    public bool IsAlive => manager.World.IsAlive(Entity);

    /// <summary>0 once the unit is dead.</summary>
    public float Health => IsAlive ? Math.Max(Attributes.GetAttribute(AttributeType.Health), 0) : 0;

    /// <summary>0 once the unit is dead.</summary>
    public float MaxHealth => IsAlive ? Attributes.Primary[(int)AttributeType.Health] : 0;

    public UnitStatus Status => IsAlive ? manager.World.GetPool<ViewEffectsComponent>().Get(Entity.Id).Status : UnitStatus.None;

    /// <summary>The place on the ground, blended between the last two steps. A flying unit is drawn at its flight height.</summary>
    public Pose Pose =>
        IsAlive ? manager.World.GetPool<TransformComponent>().Get(Entity.Id).Blend(manager.StepProgress) : lastPose;

    /// <summary>The world rotation of the turret, or of the unit if it has none.</summary>
    public Quaternion TurretRotation
    {
        get
        {
            if (Unit.AutoBattlerBody.Turret == null) return Pose.Rotation;
            if (!IsAlive) return lastTurretRotation;
            return manager.World.GetPool<GunRotateComponent>().Get(Entity.Id).Blend(manager.StepProgress);
        }
    }

    internal float StartHealth => Unit.AutoBattlerParameters.Health?.Value ?? 0;

    private AttributesComponent Attributes => manager.World.GetPool<AttributesComponent>().Get(Entity.Id);

    /// <summary>Call before the entity is deleted.</summary>
    internal void KeepPose() => (lastPose, lastTurretRotation) = (Pose, TurretRotation);
}

/// <summary>An ability of a unit in the battle.</summary>
public sealed class UnitAbility
{
    private readonly World world;
    private readonly PackedEntity holder;

    internal UnitAbility(World world, PackedEntity holder, AbilityWrapper wrapper) =>
        (this.world, this.holder, Wrapper) = (world, holder, wrapper);

    public AbilityWrapper Wrapper { get; }
    public Ability Ability => Wrapper.Ability;

    /// <summary>False once the unit is dead.</summary>
    public bool IsAlive => world.IsAlive(holder);

    public bool IsReady => IsAlive && Holder.IsReady;

    /// <summary>The share of the cooldown that is left, from 1 to 0. It stays 1 once the unit is dead.</summary>
    public float Cooldown => IsAlive && MaxCooldown > 0 ? Holder.Cooldown / MaxCooldown : IsAlive ? 0 : 1;

    /// <summary>Seconds.</summary>
    public float MaxCooldown => Ability.Cooldown;

    private ref AbilityHolder Holder => ref world.GetPool<AbilityHolder>().Get(holder.Id);

    /// <summary>Uses the ability in the next step, or as soon as the unit is no longer stunned. Returns false if it is not ready.</summary>
    public bool Use()
    {
        if (!IsReady) return false;
        Holder.IsRequested = true;
        return true;
    }

    internal void Delete() => world.DeleteEntity(holder.Id);

    internal void SetAutoUse(bool isAutoUse)
    {
        if (IsAlive) Holder.IsAutoUse = isAutoUse;
    }
}
