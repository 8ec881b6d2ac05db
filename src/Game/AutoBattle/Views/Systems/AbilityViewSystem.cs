/*
 * Turns icon effects into pooled icons above units, at most one for each unit. Run first shows the
 * icons of the matching effects, then removes those whose unit is gone. Show enters a view in two
 * maps, by view and by unit; Complete takes it out of both and returns it to the pool, whether it
 * finished, was replaced or lost its unit. Destroy comes last, because it disposes the pool.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Framework.Pools;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>
/// Shows the icon of an ability above the unit that uses it. The icon of a passive ability does not replace that of an active one.
/// </summary>
internal sealed class AbilityViewSystem(World world, AbilityViewBehaviour template) : ISystem
{
    private readonly UniversalObjectsPool<AbilityViewBehaviour> pool = new(template, startPoolSize: 0);
    private readonly Dictionary<AbilityViewBehaviour, PackedEntity> activeViewBehaviours = [];
    private readonly List<AbilityViewBehaviour> activeViewsToCheck = [];
    /// <summary>
    /// Keyed by the bare entity id; whether the unit still lives is checked with the packed entity
    /// in activeViewBehaviours.
    /// </summary>
    private readonly Dictionary<int, (AbilityViewBehaviour View, bool IsActive)> unitEffectMap = [];
    private readonly Filter entities = world.With<EffectComponent>().With<AbilityIconComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AbilityIconComponent> icons = world.GetPool<AbilityIconComponent>();
    private readonly ComponentPool<Ability> abilities = world.GetPool<Ability>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (source, target) = effects.Get(entity);
            if (!world.TryUnpack(source, out var holder) || !world.TryUnpack(target, out var unit)) continue;
            // A source without an Ability component counts as passive.
            var isActive = abilities.Has(holder) && abilities.Get(holder).AbilityType == AbilityType.Active;
            if (unitEffectMap.TryGetValue(unit, out var shown))
            {
                // Only a passive icon over an active one is dropped; in the other three cases the
                // newer icon replaces the shown one.
                if (shown.IsActive && !isActive) continue;
                Complete(shown.View);
            }
            Show(unit, icons.Get(entity).Icon, isActive);
        }
        // Complete removes entries from the dictionary, so the loop runs over a copy of its keys,
        // in a list that is reused.
        activeViewsToCheck.Clear();
        activeViewsToCheck.AddRange(activeViewBehaviours.Keys);
        foreach (var view in activeViewsToCheck)
            if (!world.IsAlive(activeViewBehaviours[view])) Complete(view);
    }

    public void Destroy()
    {
        foreach (var view in activeViewBehaviours.Keys) pool.Return(view);
        activeViewBehaviours.Clear();
        pool.Dispose();
    }

    private void Show(int unit, Sprite icon, bool isActive)
    {
        var view = pool.Rent();
        var vehicle = world.GetView(unit);
        view.Render(icon, () => Complete(view));
        view.Object.SetParent(vehicle.Object);
        view.Transform.LocalPosition = new Vector3(0, vehicle.data.AutoBattlerBody.FlightHeight, 0);
        activeViewBehaviours.Add(view, world.Pack(unit));
        unitEffectMap[unit] = (view, isActive);
    }

    private void Complete(AbilityViewBehaviour view)
    {
        view.Cancel();
        activeViewBehaviours.Remove(view);
        // Removing entries does not invalidate a Dictionary's enumerator in modern .NET; adding
        // one here would.
        foreach (var (unit, shown) in unitEffectMap)
            if (shown.View == view) unitEffectMap.Remove(unit);
        pool.Return(view);
    }
}
