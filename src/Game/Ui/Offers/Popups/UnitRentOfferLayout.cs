/*
 * Compares the player's unit with one on loan and reports when the player asks to rent it.
 * Initialize sets the texts, picks the paid or the free button, computes both combat powers and
 * renders the two cards from them. Subscribe merges the clicks of both buttons into one stream,
 * and only the close button hides the popup from here.
 */
using Skirmish.Data.Units;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>
/// IsFree decides which rent button is shown. Each unit's id and level are the input for its power.
/// </summary>
public sealed record ShowUnitOfferData(UpgradedUnitData CurrentUnit, UpgradedUnitData RentUnit, bool IsFree);

/// <summary>Proposes to lend a stronger unit. It only emits the clicks of its rent buttons; the opener acts on them.</summary>
public sealed class UnitRentOfferLayout : BaseLayout, IInitializableLayout<ShowUnitOfferData>, IObservable<System.Reactive.Unit>
{
    public Label headerText = null!, descriptionText = null!, rentText = null!, freeRentText = null!;
    public Button closeButton = null!, rentButton = null!, freeRentButton = null!;
    public UnitRentCardView currentUnitCard = null!, rentUnitCard = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    public void Initialize(ShowUnitOfferData data, CommonUiData commonUiData)
    {
        var texts = commonUiData.LocalizationManager;
        var rarity = unitRaritiesData.Get(data.RentUnit.RareType).GetColoredName();
        headerText.Text = texts.GetLocalizedString(UNIT_RENT_HEADER);
        descriptionText.Text = texts.Format(UNIT_RENT_DESCRIPTION, rarity);
        rentText.Text = texts.GetLocalizedString(UNIT_RENT_BUTTON_HEADER);
        freeRentText.Text = texts.GetLocalizedString(UNIT_RENT_FREE_BUTTON_HEADER);
        // These two calls take opposite values, so exactly one of the rent buttons is active.
        rentButton.Object.SetActive(!data.IsFree);
        freeRentButton.Object.SetActive(data.IsFree);

        var calculator = commonUiData.Services.Get<ICombatPowerCalculator>();
        var views = commonUiData.UnitViewsStorage;
        var (current, rent) = (data.CurrentUnit, data.RentUnit);
        var (currentPower, rentPower) = (calculator.Calculate(current.Id, current.Level),
            calculator.Calculate(rent.Id, rent.Level));
        // The cast avoids integer division, which would drop the fraction before the
        // multiplication. Powers of 1000 and 1299 give 129.9, floored to 129.
        var profit = MathF.Floor((float)rentPower / currentPower * 100);
        currentUnitCard.Render(new(views.GetIcon(current.Id), currentPower, Profit: 0, IsRentable: false, current));
        rentUnitCard.Render(new(views.GetIcon(rent.Id), rentPower, profit, IsRentable: true, rent));
    }

    /// <summary>
    /// The observer is not told which button was clicked. The opener knows that from the IsFree
    /// value it passed in.
    /// </summary>
    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) =>
        rentButton.OnClick.Merge(freeRentButton.OnClick).Select(_ => System.Reactive.Unit.Default).Subscribe(observer);

    protected override void OnCreated() => closeButton.OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
}
