/*
 * Shows ability effects with pooled views and gives each shown view an entity of its own. Show
 * rents a view and records it in activeAbilities. The view ends by its own signal or, through
 * AbilityViewObjectsLifeTimeSystem, when its target is gone, and both ways lead to UnloadAsync.
 * UnloadAll is the last call: it cancels the pending returns and disposes the pools.
 */
using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Framework.Pools;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the views that accompany abilities. Each one is also an entity. Without a scene, nothing is shown.</summary>
internal sealed class AbilityViewPool(World world)
{
    private readonly CompositeDisposable disposable = [];
    private readonly Dictionary<int, (BaseAbilityView View, AbilityViewArgs Args)> activeAbilities = [];
    private readonly Dictionary<string, UniversalObjectsPool<BaseAbilityView>> pools = [];
    private readonly CancellationTokenSource returnableTokenSource = new();
    private readonly ComponentPool<AbilityViewEffectComponent> effects = world.GetPool<AbilityViewEffectComponent>();
    private readonly ComponentPool<SceneObjectEntityComponent> sceneObjects = world.GetPool<SceneObjectEntityComponent>();

    public void Show(AbilityViewArgs args)
    {
        if (!world.TryUnpack(args.Source, out var source)) return;
        var unit = sceneObjects.Get(source).SceneObject;
        // Both exits come before an entity is created or a view rented, so nothing is left to
        // clean up.
        if (unit.Scene == null || GetPool(args.Effect.Reference.ToString(), unit) is not { } pool) return;
        var view = pool.Rent();
        // The pool was created with the parent of the first unit that needed it, and this unit can
        // have another.
        if (view.Object.Parent != unit.Parent) view.Object.SetParent(unit.Parent);
        var entity = world.CreateEntity();
        effects.Add(entity, new AbilityViewEffectComponent(args.Target, args.Source));
        // A constant view gets no subscription, so its own signal does not end it.
        if (!args.IsConstant) disposable.Add(view.Take(1).Subscribe(_ => UnloadAsync(entity).Forget()));
        // Must come before Render, so that UnloadAsync finds the entry if the view signals its end
        // while it renders.
        activeAbilities.Add(entity, (view, args));
        view.Render(args);
    }

    /// <summary>Whether a view ends when its target is gone.</summary>
    public bool EndsWithTarget(int entity) => activeAbilities.TryGetValue(entity, out var active)
        && (active.Args.IsConstant || active.View.EndsWithTarget);

    /// <summary>Ends a view.</summary>
    public async Task UnloadAsync(int entity)
    {
        // The view's signal and the lifetime system can both end the same view. The second call
        // finds no entry and stops here.
        if (!activeAbilities.Remove(entity, out var active)) return;
        // Deleted before the wait below, so the lifetime system does not meet the entity again
        // while the view finishes.
        world.DeleteEntity(entity);
        var token = returnableTokenSource.Token;
        try
        {
            if (active.View is IReturnable returnable)
            {
                returnable.Return();
                await returnable.BeforeUnloadTask(token);
            }
        }
        finally
        {
            // After UnloadAll the pools are gone and the lookup would fail, so the view is
            // destroyed instead. The finally block makes this happen even if cancellation
            // interrupts the wait.
            if (token.IsCancellationRequested) active.View.Object.Destroy();
            else pools[active.Args.Effect.Reference.ToString()].Return(active.View);
        }
    }

    /// <summary>Ends the views that last as long as a unit. The others finish, so that the last hit can be seen.</summary>
    public void UnloadAll()
    {
        // Cancelled before the pools are cleared, so that calls still waiting in UnloadAsync
        // destroy their views and look for no pool. Disposing the subscriptions keeps later
        // signals from calling UnloadAsync.
        returnableTokenSource.Cancel();
        disposable.Dispose();
        foreach (var (entity, (view, args)) in activeAbilities)
        {
            // A view that may finish is destroyed by its next signal, as there is no pool left to
            // take it back.
            if (args.IsConstant || view.EndsWithTarget) view.Object.Destroy();
            else view.Take(1).Subscribe(_ => view.Object.Destroy()).UntilDestroyed(view);
            world.DeleteEntity(entity);
        }
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
        activeAbilities.Clear();
    }

    /// <summary>
    /// Creates the pool for a view when it is first needed. A failed lookup is not stored, so an
    /// unknown view is logged at each attempt.
    /// </summary>
    private UniversalObjectsPool<BaseAbilityView>? GetPool(string key, SceneObject unit)
    {
        if (pools.TryGetValue(key, out var pool)) return pool;
        if (Host.Current.Assets.TryGet<BaseAbilityView>(key, out var template))
            return pools[key] = new UniversalObjectsPool<BaseAbilityView>(template, unit.Parent, startPoolSize: 1);
        Host.Current.Log.Error($"An ability of {unit.Name} has the unknown view {key}.");
        return null;
    }
}

/// <summary>Ends the views whose targets are gone.</summary>
internal sealed class AbilityViewObjectsLifeTimeSystem(World world, AbilityViewPool viewPool) : ISystem
{
    private readonly Filter views = world.With<AbilityViewEffectComponent>().ToFilter();
    private readonly ComponentPool<AbilityViewEffectComponent> effects = world.GetPool<AbilityViewEffectComponent>();

    public void Run()
    {
        // Other views play on to their own end, even though their target is gone.
        foreach (var entity in views)
            if (!world.IsAlive(effects.Get(entity).TargetEntity) && viewPool.EndsWithTarget(entity))
                viewPool.UnloadAsync(entity).Forget();
    }
}
