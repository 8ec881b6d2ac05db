using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>A unit of the battle as views and the HUD see it. It can still be read after the unit's death.</summary>
public sealed class UnitWrapper
{
    private readonly World world;
    private Pose lastPose;
    private Quaternion lastTurretRotation = Quaternion.Identity;

    internal UnitWrapper(World world, EntityBehaviour entityBehaviour, UnitAbility[] abilities)
    {
        this.world = world;
        EntityBehaviour = entityBehaviour;
        Abilities = abilities;
        Behaviour = entityBehaviour.GetComponent<UnitBehaviour>()!;
        Entity = world.Pack(entityBehaviour.Entity);
        Group = world.GetPool<GroupComponent>().Get(entityBehaviour.Entity).Value;
        AbilityIndex = Math.Max(0, Array.FindIndex(abilities, ability => ability.Ability.AbilityType == AbilityType.Active));
    }

    public UnitBehaviour Behaviour { get; }
    public UpgradedUnitData Unit => Behaviour.Unit;
    public string Id => Behaviour.Id;

    /// <summary>The side: 0 is the player.</summary>
    public int Group { get; }

    /// <summary>In the order of the unit's definition.</summary>
    public IReadOnlyList<UnitAbility> Abilities { get; }

    /// <summary>The index of <see cref="ActiveAbility"/>, or 0 without one.</summary>
    public int AbilityIndex { get; }

    /// <summary>The first active ability, which is on the button of the unit's card.</summary>
    public UnitAbility? ActiveAbility => Abilities.FirstOrDefault(ability => ability.Ability.AbilityType == AbilityType.Active);

    /// <summary>The entity of <see cref="ActiveAbility"/>. It never resolves for a unit without one.</summary>
    public PackedEntity AbilityEntity => ActiveAbility?.Entity ?? default;

    public Sprite? AbilitySprite => ActiveAbility?.Icon;
    public PackedEntity Entity { get; }
    public bool IsAlive => world.IsAlive(Entity);

    /// <summary>0 once the unit is dead.</summary>
    public float Health => IsAlive ? Math.Max(Attributes.GetAttribute(AttributeType.Health), 0) : 0;

    /// <summary>0 once the unit is dead.</summary>
    public float MaxHealth => IsAlive ? Attributes.Primary[(int)AttributeType.Health].Value : 0;

    /// <summary>The place on the ground, blended between the last two steps. Flying units are drawn at their height.</summary>
    public Pose Pose => IsAlive ? world.GetPool<TransformComponent>().Get(Entity.Id).Blend(world.StepProgress) : lastPose;

    /// <summary>The world rotation of the turret, or of the unit if it has none.</summary>
    public Quaternion TurretRotation
    {
        get
        {
            if (Unit.AutoBattlerBody.Turret == null) return Pose.Rotation;
            if (!IsAlive) return lastTurretRotation;
            return world.GetPool<GunRotateComponent>().Get(Entity.Id).RotationDataArray[0].Blend(world.StepProgress);
        }
    }

    internal EntityBehaviour EntityBehaviour { get; }
    private AttributesComponent Attributes => world.GetPool<AttributesComponent>().Get(Entity.Id);

    /// <summary>Call before the entity is deleted.</summary>
    internal void KeepPose() => (lastPose, lastTurretRotation) = (Pose, TurretRotation);
}
