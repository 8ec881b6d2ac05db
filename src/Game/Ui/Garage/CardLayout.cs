using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Tweening;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.RelicSummon;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Garage;

/// <summary>The details of one unit, with the buttons to use and to upgrade it.</summary>
public sealed class CardLayout : BaseLayout, IInitializableLayout<UiUnitData>
{
    private const float PowerCountSeconds = 0.4f, FillSeconds = 1.2f, FillDelay = 0.2f;

    public StatefulComponent view = null!;
    public Image unitPreview = null!, unitTypeImage = null!, levelUpCompleteImage = null!;
    public ProgressBar cardsProgress = null!;
    public Label nameText = null!, powerText = null!, costText = null!, addExpText = null!, levelText = null!;
    public Label unitRarityTypeText = null!, unitTypeText = null!, tokensHintText = null!;
    public Button closeButton = null!;
    public Control accountLevelExperienceParent = null!, buttonsRow = null!;
    public IReadOnlyDictionary<CardParametersType, CardParameter> cardParameters = null!;
    public AbilityParameter[] abilities = [];
    public Color enoughCoinsColor, notEnoughCoinsColor;
    public AudioKey upgradeAudioKey = "ui_tap";

    private UiUnitData? unitData;
    private ILocalizationManager localizationManager = null!;
    private Tween? powerCount, fill;
    private HashSet<string> summonedUnits = [];
    private int previousCombatPower;

    public Button UseButton { get; set; } = null!;
    public Button UpgradeButton { get; set; } = null!;
    public bool IsInitialized { get; private set; }
    public override bool IsIndividual => false;
    public override bool CanCounterOpenShop => base.CanCounterOpenShop && !IsPreview;

    public override CounterType CurrencyCounters =>
        IsPreview ? base.CurrencyCounters & ~CounterType.AccountLevelExp : base.CurrencyCounters;

    private bool IsPreview => unitData?.IsPreview ?? false;

    public void Initialize(UiUnitData data, CommonUiData commonUiData)
    {
        (unitData, localizationManager, IsInitialized) = (data, commonUiData.LocalizationManager, false);
        summonedUnits = [.. commonUiData.Services.Get<IActivitiesService>().Activities.Values.OfType<IRelicSummonActivity>()
            .SelectMany(summon => summon.Rewards).OfType<TokenReward>().Select(token => token.Id)];
        var unit = data.UnitData.Value;
        view.SetState(unit.RareType.ToStateRole());
        (unitPreview.Sprite, unitTypeImage.Sprite) = (data.Preview, data.TypeIcon);
        nameText.Text = localizationManager.GetLocalizedString(unit.Name);
        unitRarityTypeText.Text = localizationManager.GetLocalizedString(GetRareTypeKey(unit.RareType));
        unitTypeText.Text = localizationManager.GetLocalizedString(GetUnitTypeKey(unit.UnitType));
        cardsProgress.Object.SetActive(data.HasUserProgress);

        var afterLevel = Db.Instance.Content.AccountLevelSettings.AfterLevel;
        accountLevelExperienceParent.Object.SetActive(afterLevel > 0 && Db.Instance.User.Value.CurrentLevelIndex >= afterLevel);
        Render(data, hasAnimation: false);
        IsInitialized = true;
    }

    public void Upgrade(UiUnitData data)
    {
        Render(data, hasAnimation: true);
        unitPreview.Transform.PunchScale(0.15f, PowerCountSeconds, vibrato: 5);
        upgradeAudioKey.Play();
        HapticFeedback.Play(HapticPreset.Selection);
    }

    protected override void OnCreated()
    {
        closeButton.OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        UseButton.OnClick.Subscribe(_ =>
        {
            unitData!.UseCommand.Execute(unitData.Id);
            if (!IsClosed) Hide().Forget();
        }).UntilDestroyed(this);
        UpgradeButton.OnClick.Subscribe(_ =>
        {
            var state = unitData!.State.Value;
            if (!state.CanUpgrade())
                LockedFeedback.Play(state.IsEnoughTokens() ? costText.Object.FindInParents<Row>()! : cardsProgress);
            if (!unitData.UpgradeCommand.Execute(unitData.Id))
                Host.Current.Broker.Publish(ShopData.ForProduct(ProductType.SoftCurrency));
        }).UntilDestroyed(this);
    }

    private void Render(UiUnitData data, bool hasAnimation)
    {
        var (unit, state, power) = (data.UnitData.Value, data.State.Value, data.CombatPower.Value);
        powerCount?.Kill();
        fill?.Kill();
        powerText.Text = $"{power}";
        levelText.Text = $"{unit.Level}";
        CardView.ShowTokens(cardsProgress, state, data.UnitCardViewData.Value.Tokens);
        levelUpCompleteImage.Object.SetActive(state.CanUpgrade() && !data.IsPreview);
        if (hasAnimation)
        {
            powerCount = powerText.TweenText(previousCombatPower, power, PowerCountSeconds);
            fill = Tween.To(0, cardsProgress.Value, FillSeconds, value => cardsProgress.Value = value)
                .Delayed(FillDelay).WithTarget(this);
            cardsProgress.Value = 0;
        }

        previousCombatPower = power;
        RenderButtons(data, state);
        RenderParameters(unit, state.IsMaxLevel, hasAnimation);
        RenderAbilityParameters(data.AbilitiesViews.Value, hasAnimation);
    }

    private void RenderButtons(UiUnitData data, UnitUpgradeState state)
    {
        var canUse = data.UseCommand.CanExecute.Value;
        var isOwned = Db.Instance.User.Value.UserUnits.ContainsKey(data.Id);
        var hasUpgrade = !data.IsPreview && !state.IsMaxLevel && isOwned;
        tokensHintText.Text = localizationManager.GetLocalizedString(GetTokensHintKey(data.UnitData.Value, isOwned));
        tokensHintText.Object.SetActive(hasUpgrade ? !state.IsEnoughTokens() : !data.IsPreview && !isOwned);
        UseButton.Object.SetActive(canUse);
        UpgradeButton.Object.SetActive(hasUpgrade);
        // Without the tokens or coins, it can open an offer.
        UpgradeButton.RequiresFocus = !state.CanUpgrade();
        buttonsRow.Object.SetActive(canUse || hasUpgrade);
        view.SetState(state.CanUpgrade() ? StateRole.Ready : StateRole.Locked);
        addExpText.Text = $"+{state.ExpReward.Amount}";
        costText.Text = $"{state.CoinsPrice.Value}";
        costText.Color = state.IsEnoughCoins() ? enoughCoinsColor : notEnoughCoinsColor;
    }

    private string GetTokensHintKey(UpgradedUnitData unit, bool isOwned)
    {
        if (unit.RareType != RareType.Relic) return isOwned ? "unit_tokens_missing" : "unit_not_owned";
        return summonedUnits.Contains(unit.Id) ? "relic_tokens_summoned" : "relic_tokens_in_level_chests";
    }

    private void RenderParameters(UpgradedUnitData unit, bool isMaxLevel, bool hasAnimation)
    {
        var stats = unit.Parameters;
        var gains = Db.Instance.Content.Upgrades.GetValueOrDefault(unit.RareType)?.Coefficients ?? new();
        var hasHealth = stats.Health != null && gains.Health != null;
        Row(CardParametersType.Damage, stats.DamageCoefficient, gains.DamageCoefficient, 100);
        Row(CardParametersType.AttackRange, stats.AttackRange, gains.AttackRange, 10, !hasHealth);
        Row(CardParametersType.AttackSpeed, stats.AttackSpeed, gains.AttackSpeed, 100);
        Row(CardParametersType.MoveSpeed, stats.MovementSpeed, gains.MovementSpeed, 10);
        Row(CardParametersType.Health, stats.Health ?? default, gains.Health ?? default, 1, hasHealth);

        void Row(CardParametersType type, UnitParameter value, UnitParameter gain, int viewMultiplier, bool isVisible = true)
        {
            cardParameters[type].Object.SetActive(isVisible);
            cardParameters[type].Render(value, isMaxLevel ? default : gain, hasAnimation, viewMultiplier);
            cardParameters[type].RenderEffect(localizationManager.GetLocalizedString($"stat_effect_{type}".ToLowerInvariant()),
                StatEffects.Calculate(type, stats));
        }
    }

    private void RenderAbilityParameters(IReadOnlyList<UnitViewAbilityData> views, bool hasAnimation)
    {
        foreach (var (index, row) in abilities.Index())
        {
            row.Object.SetActive(index < views.Count);
            if (row.Object.IsActiveSelf) row.Render(views[index], hasAnimation);
        }
    }
}
