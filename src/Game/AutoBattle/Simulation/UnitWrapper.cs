using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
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

    /// <summary>The index of <see cref="ActiveAbility"/>, or -1.</summary>
    public int AbilityIndex => Abilities.ToList().FindIndex(ability => ability.Ability.AbilityType == AbilityType.Active);

    /// <summary>The ability on the button of the unit's card.</summary>
    public UnitAbility? ActiveAbility => Abilities.ElementAtOrDefault(AbilityIndex);

    /// <summary>The entity of <see cref="ActiveAbility"/>. It never resolves for a unit without one.</summary>
    public PackedEntity AbilityEntity => ActiveAbility?.Entity ?? default;

    public PackedEntity Entity { get; internal set; }
    public bool IsAlive => manager.World.IsAlive(Entity);

    /// <summary>0 once the unit is dead.</summary>
    public float Health => IsAlive ? Math.Max(Attributes.GetAttribute(AttributeType.Health), 0) : 0;

    /// <summary>0 once the unit is dead.</summary>
    public float MaxHealth => IsAlive ? Attributes[AttributeType.Health].Primary : 0;

    /// <summary>Whether the unit is alive and the battle is not decided.</summary>
    public bool IsActive => IsAlive && manager.Result == null;

    public UnitStatus Status => IsActive
        ? manager.World.GetPool<ViewEffectsComponent>().Get(Entity.Id).Status
        : UnitStatus.None;

    /// <summary>The place on the ground, blended between the last two steps. Flying units are drawn at their height.</summary>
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
