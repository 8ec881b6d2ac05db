/*
 * Builds one view model per unit and keeps it in step with the player's record. InitializeAsync
 * must run first: it creates the models, whose properties follow the database's user, and then
 * subscribes the totals and the marks for new units. A command changes the record through the user
 * service, the database is synchronised, and only then do listeners receive the event. One
 * composite holds all the subscriptions, so initializing again or disposing ends them together.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Garage;

/// <param name="impossibleUnitUpgrade">Receives the id of a unit whose upgrade the player cannot pay.</param>
public sealed class UnitsViewService(
    Db database, IUnitUpgradeService unitUpgradeService, UnitViewsStorage unitViewsStorage, UnitTypeViewData unitTypeViewData,
    IUserService userService, IObserver<string> impossibleUnitUpgrade, ICombatPowerCalculator combatPowerCalculator,
    IUserGameProfileService userGameProfileService) : IUnitsViewService, IDisposable
{
    private readonly Subject<UseUnitEvent> useUnit = new();
    private readonly Subject<UpgradeUnitEvent> upgradeUnit = new();
    private readonly ReactiveProperty<bool> hasNewUnits = new(), hasUpgradableUnits = new();
    private readonly ReactiveProperty<int> userCombatPower = new();
    private readonly Dictionary<string, UiUnitData> units = [];
    /// <summary>
    /// The flags are the same objects that the models expose as IsNew and IsNewReward, so setting
    /// one updates the cards. They are separate because opening a card and showing a reward clear
    /// different marks.
    /// </summary>
    private readonly Dictionary<string, ReactiveProperty<bool>> newUserUnits = [], newRewardUserUnits = [];
    /// <summary>
    /// Its source is always false, so it cannot execute; all previews share it.
    /// </summary>
    private readonly ReactiveCommand<string> disabledCommand = new(Constant(false));
    private readonly CompositeDisposable compositeDisposable = [];
    /// <summary>
    /// The ids owned at the last update, against which new units are found.
    /// </summary>
    private HashSet<string> previousUserUnits = [];

    public IReadOnlyReactiveProperty<bool> HasNewUnits => hasNewUnits;
    public IReadOnlyReactiveProperty<bool> HasUpgradableUnits => hasUpgradableUnits;
    public IReadOnlyDictionary<string, UiUnitData> Units => units;
    public IReadOnlyReactiveProperty<int> UserCombatPower => userCombatPower;

    public async Task InitializeAsync()
    {
        // Clear ends the subscriptions of an earlier run but, unlike Dispose, leaves the composite
        // usable.
        compositeDisposable.Clear();
        units.Clear();
        // Taken before the subscription below, which runs at once; with an empty set every owned
        // unit would be marked as new.
        previousUserUnits = [.. database.User.Value.UserUnits.Keys];
        foreach (var id in database.Content.Units.Keys) units[id] = await CreateModel(id);
        // Subscribed after the models, so on each change their states are already up to date when
        // the check for upgradable units reads them.
        database.User.Subscribe(user =>
        {
            var squad = userGameProfileService.Create(new(HasAccountLevel: true)).ModifiedUnits;
            userCombatPower.Value = combatPowerCalculator.Calculate(squad.Values);
            UpdateNewUnits(user);
            hasUpgradableUnits.Value = units.Values.Any(unit => unit.State.Value.CanUpgrade());
        }).AddTo(compositeDisposable);
    }

    public void SetUnitShown(string id)
    {
        // An id without a flag is ignored.
        if (newUserUnits.TryGetValue(id, out var isNew)) isNew.Value = false;
        UpdateHasNewUnits();
    }

    public void SetUnitRewardShown(string id)
    {
        if (newRewardUserUnits.TryGetValue(id, out var isNew)) isNew.Value = false;
    }

    /// <summary>
    /// The copy shares the live properties of the model, so a preview still follows the player's
    /// record; only its commands are replaced. An unknown id throws.
    /// </summary>
    public UiUnitData GetUserUnit(string unitId, bool isPreview) => isPreview
        ? units[unitId] with { UseCommand = disabledCommand, UpgradeCommand = disabledCommand, IsPreview = true }
        : units[unitId];

    /// <summary>
    /// Starts from a preview and replaces its live properties with fixed values. The state
    /// describes the step to the next level: level 3 gives the upgrade from 3 to 4.
    /// </summary>
    public UiUnitData GetUnit(string unitId, int level, bool hasUserProgress) => GetUserUnit(unitId, isPreview: true) with
    {
        UnitCardViewData = Constant(units[unitId].UnitCardViewData.Value),
        UnitData = Constant(unitUpgradeService.GetUpgradedUnit(unitId, level)),
        State = Constant(unitUpgradeService.TargetUnitState(unitId, level, level + 1)),
        CombatPower = Constant(combatPowerCalculator.Calculate(unitId, level)),
        AbilitiesViews = Constant(units[unitId].AbilitiesViews.Value),
        IsBetterSelected = Constant(false),
        IsNew = Constant(false),
        IsNewReward = Constant(false),
        HasUserProgress = hasUserProgress,
    };

    public IDisposable Subscribe(IObserver<UseUnitEvent> observer) => useUnit.Subscribe(observer);

    public IDisposable Subscribe(IObserver<UpgradeUnitEvent> observer) => upgradeUnit.Subscribe(observer);

    public void Dispose() => compositeDisposable.Dispose();

    private static ReactiveProperty<T> Constant<T>(T value) => new(value);

    /// <summary>
    /// Level 0 means that the unit is not owned. CombatPower raises it to 1, so a locked card shows
    /// the power of level 1.
    /// </summary>
    private static int OwnedLevel(User user, string id) => user.UserUnits.GetValueOrDefault(id)?.Level ?? 0;

    private async Task<UiUnitData> CreateModel(string id)
    {
        var useObserver = new UseUnitObserver(database.User, id).AddTo(compositeDisposable);
        // StartWith supplies the present answer, so the command has the right state before the
        // observer reports a change.
        var useCommand = new ReactiveCommand<string>(
            Follow(useObserver.StartWith(useObserver.CanUse()), canUse => canUse));
        // Can execute at any time. UpgradeUnit does the check itself, so that a click without the
        // means to pay is reported rather than swallowed.
        var upgradeCommand = new ReactiveCommand<string>();
        useCommand.Subscribe(UseUnit).AddTo(compositeDisposable);
        upgradeCommand.Subscribe(UpgradeUnit).AddTo(compositeDisposable);

        // Must be created before State, which reads level.Value when the user changes. Subscribers
        // run in the order of subscription, so the level is already new by then.
        var level = Follow(database.User, user => OwnedLevel(user, id));
        var abilities = new ReactiveProperty<IReadOnlyList<UnitViewAbilityData>>([]);
        // Loads in the background, so the list is empty until the first load has finished.
        database.User.Subscribe(_ => RefreshAbilities(id, abilities).Forget()).AddTo(compositeDisposable);
        return new UiUnitData(
            LoadIcon: () => unitViewsStorage.GetIcon(id),
            LoadPreview: () => unitViewsStorage.GetRender(id),
            unitTypeViewData.Icons[database.Content.Units[id].UnitType],
            UnitCardViewData: Follow(database.User, user => user.AllUserUnits.TryGetValue(id, out var record)
                ? new UnitCardViewData(id, record.Level, record.Tokens)
                : new UnitCardViewData(id, 1, 0)),
            UnitData: Follow(level, value => unitUpgradeService.GetUpgradedUnit(id, value)),
            useCommand,
            upgradeCommand,
            // Follows the whole record, because its subscribers must also react to a change of the balances.
            State: Follow(database.User, _ => unitUpgradeService.TargetUnitState(id, level.Value, level.Value + 1)),
            IsBetterSelected: Follow(database.User, user => useObserver.CanUse() && IsBetterThanSquad(user, id)),
            CombatPower: Follow(level, value => combatPowerCalculator.Calculate(id, Math.Max(value, 1))),
            abilities,
            Constant(await unitViewsStorage.GetAutoBattlerAbilityData(id)),
            IsNew: newUserUnits[id] = new(),
            IsNewReward: newRewardUserUnits[id] = new(),
            IsPreview: false,
            HasUserProgress: true);
    }

    private async Task RefreshAbilities(string id, ReactiveProperty<IReadOnlyList<UnitViewAbilityData>> abilities) =>
        abilities.Value = await unitViewsStorage.GetAbilityData(id, isOffer: false);

    private ReactiveProperty<T> Follow<TSource, T>(IObservable<TSource> source, Func<TSource, T> select)
    {
        // A source that emits on subscription fills the property before it is returned; otherwise
        // it holds the default value until the first emission.
        var property = new ReactiveProperty<T>();
        source.Subscribe(value => property.Value = select(value)).AddTo(compositeDisposable);
        return property;
    }

    private bool IsBetterThanSquad(User user, string id)
    {
        var definitions = database.Content.Units;
        var rival = user.SelectedUserUnits.FirstOrDefault(
            other => definitions.GetValueOrDefault(other)?.UnitType == definitions[id].UnitType);
        // A squad without a unit of this type counts as power 0. Against a rival of 100, a unit of
        // 120 is better and one of 100 is not.
        return Power(id) > (rival == null ? 0 : Power(rival));

        int Power(string unitId) => combatPowerCalculator.Calculate(unitId, OwnedLevel(user, unitId));
    }

    private void UpdateNewUnits(User user)
    {
        // If A and B were owned before and A, B and C are now, only C is marked. Ids without a
        // model have no flags and are skipped.
        foreach (var id in user.UserUnits.Keys.Except(previousUserUnits).Where(units.ContainsKey))
            newUserUnits[id].Value = newRewardUserUnits[id].Value = true;
        // Replaced only after the comparison, so the same unit is not marked again at the next
        // change.
        previousUserUnits = [.. user.UserUnits.Keys];
        UpdateHasNewUnits();
    }

    private void UpdateHasNewUnits() => hasNewUnits.Value = newUserUnits.Values.Any(isNew => isNew.Value);

    private void UseUnit(string id)
    {
        var result = userService.TryUseUnit(id);
        if (!result.IsSwapped) return;

        // Comes before the event, so that listeners find the new squad in the database.
        database.SyncUser();
        useUnit.OnNext(new UseUnitEvent(result.PreviousUnitId, result.CurrentUnitId));
    }

    private void UpgradeUnit(string id)
    {
        // The indexer needs an entry, so the command is meant for owned units only.
        if (!unitUpgradeService.CurrentUnitState(userService.Me().UserUnits[id]).CanUpgrade())
        {
            impossibleUnitUpgrade.OnNext(id);
            return;
        }

        var (isUpgraded, rewards) = userService.TryUpgradeUnit(id);
        if (isUpgraded) database.SyncUser();
        // Sent after a failure too, because the garage controller answers that with the shop. The
        // record is synchronised only when the upgrade took place.
        upgradeUnit.OnNext(new UpgradeUnitEvent(id, isUpgraded, rewards));
    }
}
