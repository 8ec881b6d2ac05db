/*
 * Carries out applications, the entities that hold one ability part and a UseAbility. Run passes
 * each to Continue, which counts down its duration and interval; when it is due, Apply asks a
 * targets finder for units and creates effect requests or launches projectiles for them. Nested
 * and repeated uses are only queued during this loop. After it, RequestNestedAbilities and Split
 * turn them into new applications, and finished ones are deleted last. A projectile takes its part
 * along, and ProjectileRequestAbilitySystem makes an application of it again.
 */
using Skirmish.AutoBattle.Simulation.Abilities.Targets;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Views;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>
/// Applies the abilities in use to their targets. Nested and repeated uses become applications of their own, which begin in the
/// next step.
/// </summary>
internal sealed class AbilitySystem(World world, ProjectileFactory projectileFactory, AbilityViewPool viewPool) : ISystem
{
    private const int RequestCapacity = 100;

    private readonly Dictionary<SortingType, ITargetsFinder> targetFinders = CreateTargetFinders(world);
    /// <summary>
    /// Holders whose constant views were already handled. Run visits all holders in each step, and
    /// this set keeps it from showing the views again.
    /// </summary>
    private readonly HashSet<int> appliedConstantViewEffects = [];
    private readonly List<(InternalAbility Ability, UseAbility Use, int Target, int Application)> nestedAbilityRequests =
        new(RequestCapacity);
    private readonly List<(InternalAbility Ability, PackedEntity Source, int Application)> multipleUseRequests =
        new(RequestCapacity);
    /// <summary>
    /// Applications that ended in this step. The set is sorted, so they are deleted by ascending
    /// id, in whatever order they ended.
    /// </summary>
    private readonly SortedSet<int> cleanAbilities = [];
    private readonly Filter applications = world.With<InternalAbility>().With<UseAbility>().ToFilter();
    private readonly Filter holders = world.With<Ability>().ToFilter();
    private readonly ComponentPool<Ability> abilities = world.GetPool<Ability>();
    private readonly ComponentPool<AbilityOwner> owners = world.GetPool<AbilityOwner>();
    private readonly ComponentPool<InternalAbility> parts = world.GetPool<InternalAbility>();
    private readonly ComponentPool<UseAbility> uses = world.GetPool<UseAbility>();
    private readonly ComponentPool<AbilitySourceEntityComponent> sources = world.GetPool<AbilitySourceEntityComponent>();
    private readonly ComponentPool<CountAbilityUsed> counts = world.GetPool<CountAbilityUsed>();
    private readonly ComponentPool<AbilityApplyIntervalRemainingTime> intervals =
        world.GetPool<AbilityApplyIntervalRemainingTime>();
    private readonly ComponentPool<AbilityTarget> fixedTargets = world.GetPool<AbilityTarget>();
    private readonly ComponentPool<ExcludeTarget> excludedTargets = world.GetPool<ExcludeTarget>();
    private readonly ComponentPool<UseAbilityFromEntity> actingEntities = world.GetPool<UseAbilityFromEntity>();
    private readonly ActingEntityReader actingEntityReader = new(world);
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<ProjectileLinkComponent> links = world.GetPool<ProjectileLinkComponent>();
    private readonly EffectRequestHandler<AttributeModifyRequestComponent> effects = new(world);

    public void Run()
    {
        foreach (var application in applications) Continue(application);
        // Both queues are worked off before the finished applications are deleted, because
        // CreateRequest copies the source data from the application that a request came from.
        foreach (var (ability, use, target, application) in nestedAbilityRequests)
            RequestNestedAbilities(ability, use, target, application);
        foreach (var (ability, source, application) in multipleUseRequests) Split(ability, source, application);
        foreach (var application in cleanAbilities) world.DeleteEntity(application);
        cleanAbilities.Clear();
        nestedAbilityRequests.Clear();
        multipleUseRequests.Clear();
        foreach (var holder in holders) ApplyConstantViewEffect(holder);
    }

    public void Destroy()
    {
        viewPool.UnloadAll();
        projectileFactory.Unload();
    }

    /// <summary>Shows what the abilities of a unit display for as long as the unit is on the field.</summary>
    public void ApplyConstantViewEffect(int[] unitHolders)
    {
        foreach (var holder in unitHolders) ApplyConstantViewEffect(holder);
    }

    /// <summary>
    /// Only forgets the holders and takes no view away. A holder that still exists at the next Run
    /// has its views shown again.
    /// </summary>
    public void DeleteConstantViewEffect(int[] unitHolders) => appliedConstantViewEffects.ExceptWith(unitHolders);

    private static Dictionary<SortingType, ITargetsFinder> CreateTargetFinders(World world)
    {
        // Both finders share these validators and are wrapped, so fixed targets take precedence
        // over a search. A sorting type without an entry here makes Apply fail at the lookup.
        ITargetValidator[] validators =
            [new SourceEntityValidator(), new GroupValidator(world), new ExcludeValidator(world), new ScopeValidator(world)];
        return new Dictionary<SortingType, ITargetsFinder>
        {
            [SortingType.Distance] = new ConcreteTargetsFinder(world, new DistanceTargetsFinder(world, validators)),
            [SortingType.Attribute] = new ConcreteTargetsFinder(world, new AttributeTargetsFinder(world, validators)),
        };
    }

    /// <summary>
    /// Advances one application by a step. With a step of 0.5, a duration of 2 and an apply
    /// interval of 1, a new application is applied in its first, third and fifth step and then
    /// ends. Without an apply interval it is applied in each step until its duration is used up.
    /// </summary>
    private void Continue(int application)
    {
        counts.AddIfNotExists(application);
        var use = uses.Get(application);
        if (!world.TryUnpack(use.Source, out var source))
        {
            world.DeleteEntity(application);
            return;
        }
        // A reference into the pool, so the reduced duration is kept for the next step. It runs
        // down even while the interval below is still waiting.
        ref var ability = ref parts.Get(application);
        ability.Duration -= EcsSharedData.StepDuration;
        if (intervals.Has(application) && (intervals.Get(application).Value -= EcsSharedData.StepDuration) > 0) return;
        // Such an application is never applied itself. Split replaces it with single uses, each
        // with its own count, so views that play once play for each use.
        if (ability.CountUse > 1)
        {
            multipleUseRequests.Add((ability, use.Source, application));
            return;
        }
        // The count before this application, so 0 means the first one.
        var count = counts.Get(application).Value++;
        var acting = actingEntityReader.Get(source, application);
        Apply(ability, source, application, acting, use, count);
        // Plays even if Apply found no target, hence the -1 in place of one.
        if (count == 0) PlayViews(acting, -1, ability.ViewEffects, ability, ApplyViewEffectType.OnceNonTarget);
        if (ability.ApplyInterval > 0)
            intervals.Set(application, new AbilityApplyIntervalRemainingTime(ability.ApplyInterval));
        // Checked only after Apply, so even an ability whose duration is shorter than a step is
        // applied once.
        if (ability.Duration <= 0 || ability.IsApplyOnce) cleanAbilities.Add(application);
    }

    private void Apply(InternalAbility ability, int source, int application, int acting, UseAbility use, int count)
    {
        foreach (var target in targetFinders[ability.SortingType].Find(ability, source, application))
        {
            // Finders return -1 for slots they could not fill and for fixed targets that no longer
            // exist.
            if (target < 0) continue;
            if (count == 0) PlayViews(acting, target, ability.ViewEffects, ability, ApplyViewEffectType.Once);
            switch (ability.UseType)
            {
                case UseType.Projectile:
                    LaunchProjectile(source, target, ability);
                    PlayViews(acting, target, ability.ViewEffects, ability, ApplyViewEffectType.Projectile);
                    break;
                case UseType.None:
                    foreach (var effect in ability.Effects) Apply(effect, source, target, application, ability.Duration);
                    PlayViews(acting, target, ability.ViewEffects, ability, ApplyViewEffectType.None);
                    // Queued for each target, so a part that hits three units requests its nested
                    // abilities three times, once from each of them.
                    nestedAbilityRequests.Add((ability, use, target, application));
                    break;
                default: throw new ArgumentOutOfRangeException(nameof(ability), ability.UseType, null);
            }
        }
    }

    /// <summary>
    /// Does not change the attribute itself but creates a request for it. The duration passed on is
    /// what the application has left after this step.
    /// </summary>
    private void Apply(Effect effect, int source, int target, int application, float duration) =>
        effects.Create(world.Pack(source), world.Pack(target), new AttributeModifyRequestComponent
        {
            TargetType = effect.Target,
            ModifierType = effect.ModifierType,
            Type = effect.AttributeType,
            Value = effect.Intensity * GetIntensityFactor(effect, target, application),
            Duration = effect.HasDuration ? duration : 0,
            IsAbility = true,
        });

    /// <summary>
    /// Returns what the intensity is multiplied by: an intensity of 0.5 with an attribute value of
    /// 200 gives 100. The source's own attributes come from the data stored with the application,
    /// those of the target are read as they are now.
    /// </summary>
    private float GetIntensityFactor(Effect effect, int target, int application)
    {
        if (!effect.HasAttributeModifier) return 1;
        var values = effect.IsSelfAttributes ? sources.Get(application).Attributes : attributes.Get(target);
        return effect.AttributeTargetType switch
        {
            AttributeTargetType.Base => values.Primary[(int)effect.AttributeModifierType].Value,
            AttributeTargetType.Current => values.Current[(int)effect.AttributeModifierType].Value,
            _ => throw new ArgumentOutOfRangeException(nameof(effect), effect.AttributeTargetType, null),
        };
    }

    private void LaunchProjectile(int source, int target, InternalAbility ability)
    {
        if (!links.Get(source).CanFire) return;
        var projectile = projectileFactory.CreateBullet(
            links.Get(source) with { View = ProjectileLinkComponent.AbilityView }, target, source);
        // The projectile gets no UseAbility here, which keeps it out of the applications of this
        // system while it flies. Its source data is read anew at launch, not taken over from the
        // application.
        parts.Add(projectile, ability);
        sources.Add(projectile, new AbilitySourceEntityComponent(
            groups.Get(source), targets.Has(source) ? targets.Get(source) : default, attributes.Get(source).Copy()));
    }

    private void RequestNestedAbilities(InternalAbility ability, UseAbility use, int target, int application)
    {
        PackedEntity[] packed = [world.Pack(target)];
        foreach (var nested in ability.Abilities)
        {
            var created = CreateRequest(nested, delay: 0, use.Source, application);
            // The source remains that of the parent ability, while the unit just reached is
            // recorded as the one that the nested ability acts from.
            actingEntities.Add(created, new UseAbilityFromEntity(packed[0]));
            // With the scope Target, the nested ability is bound to the parent's target. With
            // other scopes it searches for itself, and that target is excluded.
            if (nested.ScopeType == ScopeType.Target) fixedTargets.Add(created, new AbilityTarget(packed));
            else excludedTargets.Add(created, new ExcludeTarget(packed));
        }
    }

    /// <summary>
    /// Three uses with an interval of 0.5 become applications with delays of 0, 0.5 and 1. The
    /// original is deleted only after the loop, since each copy reads its source data.
    /// </summary>
    private void Split(InternalAbility ability, PackedEntity source, int application)
    {
        for (var i = 0; i < ability.CountUse; i++) CreateRequest(ability, ability.UseInterval * i, source, application);
        world.DeleteEntity(application);
    }

    private int CreateRequest(InternalAbility ability, float delay, PackedEntity source, int origin)
    {
        var application = world.CreateEntity();
        // With a higher count, Continue would split the copies again without end.
        parts.Add(application, ability with { CountUse = 1 });
        uses.Add(application, new UseAbility(source));
        // The delay uses the same timer as the apply interval. A delay of 0 falls below zero at
        // the first countdown and holds nothing up.
        intervals.Add(application, new AbilityApplyIntervalRemainingTime(delay));
        // Repeated and nested uses thus reckon with the attributes from the original use, even if
        // the unit's have changed since.
        sources.Add(application, sources.Get(origin).Copy());
        return application;
    }

    private void PlayViews(
        int acting, int target, ViewEffect[] viewEffects, InternalAbility ability, ApplyViewEffectType type,
        bool isConstant = false)
    {
        foreach (var effect in viewEffects)
            if (effect.ApplyType == type)
                viewPool.Show(new AbilityViewArgs(
                    acting, effect.Target == ViewEffectTarget.Target ? target : acting, world, ability, effect)
                { IsConstant = isConstant });
    }

    private void ApplyConstantViewEffect(int holder)
    {
        // The holder is marked before its owner is looked up, so one without an owner is not tried
        // again. Of the constant effects, only those with the apply type Once are shown.
        if (!appliedConstantViewEffects.Add(holder) || !world.TryUnpack(owners.Get(holder).Value, out var owner)) return;
        foreach (var part in abilities.Get(holder).Abilities)
            PlayViews(owner, owner, part.ConstantEffects, part, ApplyViewEffectType.Once, isConstant: true);
    }
}
