/*
 * Render fills the button from an ability and follows the user's coins to colour the price. Clicks
 * pass to subscribers while the state is Idle; a click does not start the cooldown, so whoever
 * handles it calls StartCooldown. The cooldown then returns the state to Idle when its animation
 * completes.
 */
using System.Globalization;
using Skirmish.Battle.Tutorial;
using Skirmish.Data;
using Skirmish.Data.Commanders;
using Skirmish.Framework.Messages;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Battle;

/// <summary>A commander ability with its price and a short cooldown. Emits clicks outside the cooldown.</summary>
public sealed class AbilityButton : Control, ITutorialAbilityButton, IObservable<System.Reactive.Unit>
{
    private const double CooldownSeconds = 1;

    private readonly ReactiveProperty<State> state = new(State.Idle);

    public Button abilityButton = null!;
    public Image icon = null!;

    /// <summary>Its fill amount shows the remaining cooldown.</summary>
    public Image background = null!;

    public Control priceParent = null!, freeUseParent = null!;
    public Label priceText = null!, freeText = null!, useText = null!;
    public Color notEnoughCoinsColor;

    public enum State { Idle, InUse, Cooldown }

    public CommanderAbility CommanderAbility { get; private set; } = null!;

    /// <summary>Localized, with the ability's effect and price.</summary>
    public string Explanation { get; private set; } = "";

    public IReadOnlyReactiveProperty<State> CurrentState => state;

    public bool IsFreeUse
    {
        get;
        // The two parents exclude each other: either the price or the free label is visible.
        set
        {
            field = value;
            priceParent.Object.SetActive(!value);
            freeUseParent.Object.SetActive(value);
        }
    }

    public void Render(AbilityViewData view, CommanderAbility ability)
    {
        CommanderAbility = ability;
        Explanation = TarnWrapper.LocalizationManager.Format(
            "explain_airstrike", Db.Instance.AbilitiesStorage.Abilities[ability].Damage, ability.Price);
        icon.Sprite = Host.Current.Assets.Get<Sprite>(view.Icon);
        // Without a background name, the sprite set on the template stays.
        if (view.Background != "") background.Sprite = Host.Current.Assets.Get<Sprite>(view.Background);
        background.FillAmount = 0;
        priceText.Text = ability.Price.ToString(CultureInfo.InvariantCulture);
        freeText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(BUTTON_TUTORIAL_FREE);
        useText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(USE_AIRSTRIKE);
        // Assigning the value to itself runs the setter, which brings both parents in line with a
        // flag that may never have been set.
        IsFreeUse = IsFreeUse;
        // The subscription lasts as long as the button and keeps this ability's price, so a button
        // is meant to be rendered once. CoreLayout instantiates new buttons instead of rendering
        // old ones again.
        Db.Instance.User.Subscribe(user => priceText.Color = user.Coins >= ability.Price ? Color.White : notEnoughCoinsColor)
            .UntilDestroyed(this);
    }

    public void StartCooldown()
    {
        state.Value = State.Cooldown;
        background.FillAmount = 1;
        // The state depends on this tween: if it were stopped before completing, the button would
        // stay in Cooldown and drop its clicks.
        background.FillTo(0, CooldownSeconds).Eased(Ease.Linear).InGameTime().OnComplete(() => state.Value = State.Idle);
    }

    public void ShowMessage(string key) => ExceptionMessageView.Message(key);

    /// <summary>
    /// The state is checked at the moment of the click, so a click during the cooldown is lost, not
    /// delayed. Coins are not checked here: a click is emitted even when the price is shown as too
    /// high.
    /// </summary>
    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) =>
        abilityButton.OnClick.Where(_ => state.Value == State.Idle).Select(_ => System.Reactive.Unit.Default).Subscribe(observer);
}
