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

    public Button abilityButton = null!;
    public Image icon = null!;

    /// <summary>Its fill amount shows the remaining cooldown.</summary>
    public Image background = null!;

    public Control priceParent = null!, freeUseParent = null!;
    public Label priceText = null!, freeText = null!, useText = null!;
    public Color notEnoughCoinsColor;

    public CommanderAbility CommanderAbility { get; private set; } = null!;

    /// <summary>Localized, with the ability's effect and price.</summary>
    public string Explanation { get; private set; } = "";

    public bool IsCoolingDown { get; private set; }

    public bool IsFreeUse
    {
        get;
        set
        {
            field = value;
            priceParent.Object.SetActive(!value);
            freeUseParent.Object.SetActive(value);
        }
    }

    public void Render(AbilityData data, CommanderAbility ability)
    {
        var view = data.View;
        CommanderAbility = ability;
        Explanation = TarnWrapper.LocalizationManager.Format("explain_airstrike", data.Damage, ability.Price);
        icon.Sprite = Host.Current.Assets.Get<Sprite>(view.Icon);
        if (view.Background != "") background.Sprite = Host.Current.Assets.Get<Sprite>(view.Background);
        background.FillAmount = 0;
        priceText.Text = ability.Price.ToString(CultureInfo.InvariantCulture);
        freeText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(BUTTON_TUTORIAL_FREE);
        useText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(USE_AIRSTRIKE);
        IsFreeUse = IsFreeUse;
        Db.Instance.User.Subscribe(user => priceText.Color = user.Coins >= ability.Price ? Color.White : notEnoughCoinsColor)
            .UntilDestroyed(this);
    }

    public void StartCooldown()
    {
        (IsCoolingDown, background.FillAmount) = (true, 1);
        background.FillTo(0, CooldownSeconds).Eased(Ease.Linear).InGameTime().OnComplete(() => IsCoolingDown = false);
    }

    public void ShowMessage(string key) => ExceptionMessageView.Message(key);

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) =>
        abilityButton.OnClick.Where(_ => !IsCoolingDown).Select(_ => System.Reactive.Unit.Default).Subscribe(observer);
}
