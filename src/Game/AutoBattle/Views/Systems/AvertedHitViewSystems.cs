/*
 * Pops up a pooled text on the target of each effect entity that carries the marker TEffect, and
 * sends the target's vehicle a zero damage of the given kind, so that its observers can react as
 * well. Run first takes back the views whose objects have become inactive and only then rents, so
 * a view freed in a pass can serve a hit of the same pass. An entity that still matches in the
 * next Run gets another text.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Pools;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows a text above each unit that has averted a hit.</summary>
/// <typeparam name="TEffect">Marks the effects.</typeparam>
internal abstract class AvertedHitViewSystem<TEffect, TView>(World world, TView template, int startPoolSize, IDamage damage)
    : ISystem where TEffect : struct where TView : AvertedHitView
{
    private readonly UniversalObjectsPool<TView> pool = new(template, startPoolSize);
    private readonly List<TView> activeViews = new(startPoolSize);
    private readonly Filter entities = world.With<EffectComponent>().With<TEffect>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();

    public void Run()
    {
        // Goes backwards because RemoveAt shifts the later entries: if views 1 and 2 of three are
        // finished, removing 2 and then 1 skips none.
        for (var i = activeViews.Count - 1; i >= 0; i--)
            if (!activeViews[i].Object.IsActiveSelf)
            {
                pool.Return(activeViews[i]);
                activeViews.RemoveAt(i);
            }
        foreach (var entity in entities)
        {
            // A target that no longer unpacks gets neither a reaction nor a text.
            if (!world.TryUnpack(effects.Get(entity).Target, out var target)) continue;
            var unit = world.GetView(target);
            unit.React(new DamageData(0, damage));
            var view = pool.Rent();
            activeViews.Add(view);
            view.Render(unit);
        }
    }

    public void Destroy()
    {
        foreach (var view in activeViews) pool.Return(view);
        activeViews.Clear();
        pool.Dispose();
    }
}

internal sealed class DodgeViewSystem(World world, DodgeEffectView template)
    : AvertedHitViewSystem<DodgeViewComponent, DodgeEffectView>(world, template, startPoolSize: 4, new MissDamage());

internal sealed class BlockDamageViewSystem(World world, BlockDamageView template)
    : AvertedHitViewSystem<BlockDamageComponent, BlockDamageView>(world, template, startPoolSize: 2, new BlockDamage());
