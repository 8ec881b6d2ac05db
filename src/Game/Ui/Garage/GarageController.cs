/*
 * Connects the unit service with the garage and the card screen. A click in the garage arrives as
 * a unit id and opens the card screen, and the results of the unit's commands come back as service
 * events that update whichever screens still exist. The two layout fields can outlive their
 * screens, so they are tested with IsAlive before use. All subscriptions, including the one to the
 * garage's clicks, end with Dispose.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Garage;

/// <param name="SelectedUnits">The squad.</param>
/// <param name="OpenUnits">The owned units outside the squad.</param>
/// <param name="CloseUnits">The units that the player does not own.</param>
public sealed record GarageData(
    int CountOpenCards, int CountCards, IReadOnlyReactiveProperty<int> CombatPower,
    IReadOnlyList<UiUnitData> SelectedUnits, IReadOnlyList<UiUnitData> OpenUnits, IReadOnlyList<UiUnitData> CloseUnits);

/// <summary>Opens the garage and its card screen, and updates both after a unit was used or upgraded.</summary>
public sealed class GarageController : IDisposable
{
    private readonly Db database;
    private readonly IUnitsViewService unitsViewService;
    private readonly UiController uiController;
    private readonly CompositeDisposable compositeDisposable;
    /// <summary>
    /// Holds the click subscription of the latest garage. Opening the garage again replaces it, so
    /// one click is not handled twice.
    /// </summary>
    private readonly SerialDisposable cardClicks = new();
    /// <summary>
    /// True from the accepted click until the card screen has closed.
    /// </summary>
    private bool isShowingCard;
    private CardLayout? cardLayout;
    private GarageLayout? garageLayout;

    public GarageController(Db database, IUnitsViewService unitsViewService, UiController uiController)
    {
        this.database = database;
        this.unitsViewService = unitsViewService;
        this.uiController = uiController;
        // The count of owned units is emitted on subscription, and Skip(1) drops that first value.
        // Only a changed count rebuilds the garage; a swap within the squad leaves the count alone
        // and is handled by UseUnit.
        compositeDisposable =
        [
            unitsViewService.Subscribe<UseUnitEvent>(data => UseUnit(data).Forget()),
            unitsViewService.Subscribe<UpgradeUnitEvent>(UpgradeUnit),
            // A payment or reward can arrive while the garage is open.
            database.User.Select(user => user.UserUnits.Count).DistinctUntilChanged().Skip(1).Subscribe(_ => ShowNewUnit()),
            cardClicks,
        ];
    }

    public IReadOnlyDictionary<string, UiUnitData> Units => unitsViewService.Units;
    public IReadOnlyReactiveProperty<bool> HasNewUnits => unitsViewService.HasNewUnits;
    public IReadOnlyReactiveProperty<bool> HasUpgradableUnits => unitsViewService.HasUpgradableUnits;

    /// <summary>Completes when the garage starts to open, or at once if it is open.</summary>
    public Task ShowGarage() => garageLayout.IsAlive() && !garageLayout.IsClosed ? Task.CompletedTask : OpenGarage();

    public GarageData CreateGarageData()
    {
        var user = database.User.Value;
        // The three lists do not overlap. With units A to D, of which A, B and C are owned and A
        // is in the squad, they are A, then B and C, then D, and the counts are 3 of 4.
        return new GarageData(
            user.UserUnits.Count, Units.Count, unitsViewService.UserCombatPower,
            Models(user.SelectedUserUnits),
            Models(user.UserUnits.Keys.Except(user.SelectedUserUnits)),
            Models(Units.Keys.Except(user.UserUnits.Keys)));

        // Ids without a view model are left out, since the lookup would throw on them.
        UiUnitData[] Models(IEnumerable<string> ids) => [.. ids.Where(Units.ContainsKey).Select(id => Units[id])];
    }

    public void Dispose() => compositeDisposable.Dispose();

    private async Task OpenGarage()
    {
        garageLayout = await uiController.LoadLayoutAsync<GarageLayout, GarageData>(CreateGarageData());
        // If no layout was loaded, this assigns null, which still ends the previous subscription.
        cardClicks.Disposable = garageLayout?.Subscribe<string>(id => ShowCard(id).Forget());
    }

    private void ShowNewUnit()
    {
        if (garageLayout.IsAlive()) garageLayout.Refresh(CreateGarageData(), uiController.CommonUiData);
    }

    private async Task ShowCard(string id)
    {
        // A second click while a card is loading or open is dropped, as is an id without a model.
        if (isShowingCard || !Units.TryGetValue(id, out var unit)) return;

        isShowingCard = true;
        try
        {
            unitsViewService.SetUnitShown(id);
            cardLayout = await uiController.LoadLayoutAsync<CardLayout, UiUnitData>(unit);
            // Waiting for the close keeps the guard set for as long as the card is open. The
            // finally block clears it even if loading throws; otherwise no card could be opened
            // again.
            if (cardLayout != null) await cardLayout.CloseToTask();
        }
        finally { isShowingCard = false; }
    }

    private async Task UseUnit(UseUnitEvent data)
    {
        // The card screen goes first, so that the swap plays in view. The garage is tested only
        // after this wait, because it may be destroyed meanwhile.
        if (cardLayout.IsAlive() && !cardLayout.IsClosed) await cardLayout.Hide();
        if (garageLayout.IsAlive()) garageLayout.SwapCards(data.PreviousId, data.CurrentId);
    }

    private void UpgradeUnit(UpgradeUnitEvent data)
    {
        // A failed upgrade changes nothing on the screens; it leads to the soft currency offers of
        // the shop instead.
        if (!data.IsUpgraded)
        {
            Host.Current.Broker.Publish(ShopData.ForProduct(ProductType.SoftCurrency));
            return;
        }

        var card = cardLayout.IsAlive() ? cardLayout : null;
        card?.Upgrade(Units[data.Id]);
        if (garageLayout.IsAlive()) garageLayout.UpgradeUnit();
        foreach (var reward in data.Rewards)
        {
            // Only account experience names the upgrade button as its starting point, and only
            // while the card screen exists. Other changes, prices included, are published without
            // one.
            var from = reward.Type == ProductType.AccountLevelExp ? card?.UpgradeButton.Transform : null;
            Host.Current.Broker.Publish(new ApplyRewardData(reward, from));
        }
    }
}
