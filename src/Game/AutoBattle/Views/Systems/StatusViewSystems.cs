/*
 * Keeps an effect object on units and switches it with their state. On each Run the base class
 * asks IsActive for every unit of the filter, lets Render change the unit's look and then switches
 * the object, which is rented when the state first occurs. Objects are stored by entity id, with
 * the packed entity beside them to tell whether the id still means the same unit. Subclasses
 * supply the filter and the test, and those of MeshEffectViewSystem also set a value in the look
 * of the unit's models.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Framework.Pools;
using static Skirmish.AutoBattle.Simulation.Effects.ViewEffectComponent;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows an object on each unit that has a state.</summary>
internal abstract class StatusViewSystem<T>(World world, Filter units, T template, int startPoolSize = 0) : ISystem
    where T : StatusEffectView
{
    private readonly UniversalObjectsPool<T> pool = new(template, startPoolSize);

    // The object stays with its unit, because a state often returns.
    private readonly Dictionary<int, T> views = [];
    /// <summary>
    /// Must keep the same keys as views: GetView adds to both and Return removes from both.
    /// </summary>
    private readonly Dictionary<int, PackedEntity> viewEntities = [];

    public void Run()
    {
        foreach (var unit in units)
        {
            var isActive = IsActive(unit);
            Render(unit, isActive);
            // A unit that has not had the state yet has no entry, so nothing is rented for it.
            if (isActive || views.ContainsKey(unit)) GetView(unit).Object.SetActive(isActive);
        }
        // Collects the objects of dead units, which the filter may no longer contain. Return
        // removes entries during the loop; Dictionary permits that on current .NET, whereas adding
        // one here would make the enumeration throw.
        foreach (var (unit, packed) in viewEntities)
            if (!world.IsAlive(packed)) Return(unit);
    }

    public void Destroy()
    {
        // Returning the objects does not undo what Render did to the units themselves, so their
        // looks are reset separately.
        foreach (var unit in units) Render(unit, isActive: false);
        foreach (var unit in viewEntities.Keys) Return(unit);
        pool.Dispose();
    }

    protected abstract bool IsActive(int unit);

    /// <summary>Changes the look of the unit itself.</summary>
    protected virtual void Render(int unit, bool isActive) { }

    private T GetView(int unit)
    {
        // The id can belong to another entity now.
        if (views.TryGetValue(unit, out var view) && world.IsAlive(viewEntities[unit])) return view;
        // A view found here belongs to a dead entity. If unit 7 dies and a new unit gets the id 7,
        // the old object goes back to the pool before the new unit's entry is written.
        if (view != null) Return(unit);
        view = pool.Rent();
        var vehicle = world.GetView(unit);
        // The parent is set before the local position and rotation, which then replace those left
        // from an earlier unit. FlightHeight raises the object to the body of a flying vehicle.
        view.Object.SetParent(vehicle.Object);
        (view.Transform.LocalPosition, view.Transform.LocalRotation) =
            (new Vector3(0, vehicle.data.AutoBattlerBody.FlightHeight, 0), Quaternion.Identity);
        viewEntities[unit] = world.Pack(unit);
        return views[unit] = view;
    }

    private void Return(int unit)
    {
        pool.Return(views[unit]);
        views.Remove(unit);
        viewEntities.Remove(unit);
    }
}

/// <summary>
/// Takes the state from the slot of ViewEffectsComponent that the effect type indexes. The look is
/// written on every Run, whether the state is on or off, so no change has to be tracked.
/// </summary>
internal abstract class MeshEffectViewSystem(World world, StatusEffectView template, EffectType type)
    : StatusViewSystem<StatusEffectView>(world, world.With<ViewEffectsComponent>().With<MeshesComponent>().ToFilter(), template)
{
    private readonly ComponentPool<ViewEffectsComponent> states = world.GetPool<ViewEffectsComponent>();
    private readonly ComponentPool<MeshesComponent> meshes = world.GetPool<MeshesComponent>();

    protected override bool IsActive(int unit) => states.Get(unit).Values[(int)type].IsEnable;

    protected override void Render(int unit, bool isActive)
    {
        foreach (var mesh in meshes.Get(unit).Value) Render(mesh.Look, isActive);
    }

    protected abstract void Render(Look look, bool isActive);
}

internal sealed class BurnEffectViewSystem(World world, StatusEffectView template)
    : MeshEffectViewSystem(world, template, EffectType.Burning)
{
    protected override void Render(Look look, bool isActive) => look.Burning = isActive ? 0.22f : 0;
}

internal sealed class FreezingEffectApplyViewSystem(World world, StatusEffectView template)
    : MeshEffectViewSystem(world, template, EffectType.Freezing)
{
    protected override void Render(Look look, bool isActive) => look.Freezing = isActive ? 0.75f : 0;
}

/// <summary>Shows a shield on the units that block damage.</summary>
internal sealed class ProtectionShieldAbilityViewSystem(World world, ProtectionShieldView template)
    : StatusViewSystem<ProtectionShieldView>(
        world, world.With<AttributesComponent>().With<UnitComponent>().ToFilter(), template, startPoolSize: 1)
{
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<ViewEffectsComponent> states = world.GetPool<ViewEffectsComponent>();

    /// <summary>
    /// Either source is enough. The filter guarantees attributes but not ViewEffectsComponent,
    /// hence the Has before the Get.
    /// </summary>
    protected override bool IsActive(int unit) => attributes.Get(unit).IsActive(AttributeType.DamageBlock)
        || (states.Has(unit) && states.Get(unit).Values[(int)EffectType.ProtectionShield].IsEnable);
}

/// <summary>
/// Does not override Render, so a stun shows only through the object and leaves the models as they
/// are.
/// </summary>
internal sealed class StunViewSystem(World world, StatusEffectView template)
    : StatusViewSystem<StatusEffectView>(world, world.With<AttributesComponent>().With<UnitComponent>().ToFilter(), template)
{
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    protected override bool IsActive(int unit) => attributes.Get(unit).IsStunned();
}
