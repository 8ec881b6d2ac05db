/*
 * Shows a unit's stats, abilities, tokens and price, and runs its use and upgrade commands.
 * Initialize stores the unit, works out when events offer relic tokens and draws the screen
 * without animation. Upgrade draws it again with animation, counting from the combat power that
 * the previous Render remembered, so Initialize has to come first. Both go through Render, which
 * hands the buttons, stats and abilities to helpers. The running power count also serves as a lock
 * on the upgrade button.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Tweening;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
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
    public Button[] closeButtons = [];
    public Control accountLevelExperienceParent = null!, buttonsRow = null!;

    /// <summary>Damage, attack range, attack speed, movement speed and health.</summary>
    public UiParameter[] cardParameters = [];

    public AbilityParameter[] abilities = [];

    /// <summary>The colours of the price: first if the player has enough coins, then if not.</summary>
    public Color[] upgradeTextColors = [];

    /// <summary>Hidden while the screen is lifted above all others.</summary>
    public Control[] maskingObjects = [];

    public AudioKey upgradeAudioKey = "ui_tap";

    private UiUnitData? unitData;
    private ILocalizationManager localizationManager = null!;
    private Tween? powerCount, fill;

    /// <summary>By unit: the level from which an event offers its tokens.</summary>
    private Dictionary<string, int> summonLevels = [];
    /// <summary>
    /// Written by each Render, so the one in Initialize gives the first upgrade its starting
    /// number.
    /// </summary>
    private int previousCombatPower;

    public Button UseButton { get; set; } = null!;
    public Button UpgradeButton { get; set; } = null!;
    public bool IsInitialized { get; private set; }
    public override bool IsIndividual => false;
    public override bool CanCounterOpenShop => base.CanCounterOpenShop && !IsPreview;

    /// <summary>
    /// A preview removes just the account experience flag and keeps the other counters.
    /// </summary>
    public override CounterType CurrencyCounters =>
        IsPreview ? base.CurrencyCounters & ~CounterType.AccountLevelExp : base.CurrencyCounters;

    private bool IsPreview => unitData?.IsPreview ?? false;

    public void Initialize(UiUnitData data, CommonUiData commonUiData)
    {
        unitData = data;
        localizationManager = commonUiData.LocalizationManager;
        IsInitialized = false;
        // Pairs each token reward of the summon events with the event's first level, then keeps
        // the lowest per unit: events from levels 5 and 8 give 5. The grouping is needed because
        // ToDictionary throws on a duplicate key.
        summonLevels = commonUiData.Services.Get<IActivitiesService>().Activities.Values.OfType<IRelicSummonActivity>()
            .SelectMany(summon => summon.Rewards.OfType<TokenReward>(), (summon, token) => (token.Id, Level: GetFirstLevel(summon)))
            .GroupBy(offer => offer.Id).ToDictionary(offers => offers.Key, offers => offers.Min(offer => offer.Level));
        var unit = data.UnitData.Value;
        view.SetState(unit.RareType.ToStateRole());
        (unitPreview.Sprite, unitTypeImage.Sprite) = (data.Preview, data.TypeIcon);
        nameText.Text = localizationManager.GetLocalizedString(unit.Name);
        unitRarityTypeText.Text = localizationManager.GetLocalizedString(GetRareTypeKey(unit.RareType));
        unitTypeText.Text = localizationManager.GetLocalizedString(GetUnitTypeKey(unit.UnitType));
        cardsProgress.Object.SetActive(data.HasUserProgress);

        var afterLevel = Db.Instance.Content.AccountLevelSettings.AfterLevel;
        // A setting of zero or less keeps the account experience hidden at any level.
        accountLevelExperienceParent.Object.SetActive(afterLevel > 0 && Db.Instance.User.Value.CurrentLevelIndex >= afterLevel);
        Render(data, hasAnimation: false);
        IsInitialized = true;
    }

    /// <summary>
    /// Draws from the data passed in but leaves unitData as Initialize set it, so the button
    /// handlers go on using that object.
    /// </summary>
    public void Upgrade(UiUnitData data)
    {
        Render(data, hasAnimation: true);
        unitPreview.Transform.PunchScale(0.15f, PowerCountSeconds, vibrato: 5);
        upgradeAudioKey.Play();
        HapticFeedback.Play(HapticPreset.Selection);
    }

    /// <summary>Lifts the screen above all others, the counters included.</summary>
    public async Task SetCanvasSortingAsync()
    {
        // Sorted before renumbering so that the parts keep their stacking: orders 3, 10 and 12
        // become Top, Top + 1 and Top + 2. Inactive ones are included so that they fit in when
        // they are shown later.
        var canvases = Object.FindAllInChildren<DrawOrder>(includeInactive: true).OrderBy(canvas => canvas.Order).ToList();
        await Frames.Next(DestroyToken);
        foreach (var (index, canvas) in canvases.Index()) canvas.Order = ScreenOrders.Top + index;
        foreach (var part in maskingObjects) part.Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        closeButtons.Select(button => button.OnClick).Merge().Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        UseButton.OnClick.Subscribe(_ =>
        {
            unitData!.UseCommand.Execute(unitData.Id);
            // The command may already have closed the screen, in which case it must not be hidden
            // again.
            if (!IsClosed) Hide().Forget();
        }).UntilDestroyed(this);
        // Until the power has counted up, a click is the second one of a double click.
        UpgradeButton.OnClick.Where(_ => powerCount is not { IsPlaying: true }).Subscribe(_ =>
        {
            var state = unitData!.State.Value;
            // Points to what is missing: the token bar while tokens are short, otherwise the price
            // row. If both are short, the tokens come first.
            if (!state.CanUpgrade())
                LockedFeedback.Play(state.IsEnoughTokens() ? costText.Object.FindInParents<Row>()! : cardsProgress);
            // The command is tried even after the feedback above; when it returns false, the shop
            // opens at the coins.
            if (!unitData.UpgradeCommand.Execute(unitData.Id))
                Host.Current.Broker.Publish(ShopData.ForProduct(ProductType.SoftCurrency));
        }).UntilDestroyed(this);
    }

    private void Render(UiUnitData data, bool hasAnimation)
    {
        var (unit, state, power) = (data.UnitData.Value, data.State.Value, data.CombatPower.Value);
        // Running tweens would go on overwriting the text and the bar set below.
        powerCount?.Kill();
        fill?.Kill();
        powerText.Text = $"{power}";
        levelText.Text = $"{unit.Level}";
        CardView.ShowTokens(cardsProgress, state, data.UnitCardViewData.Value.Tokens);
        levelUpCompleteImage.Object.SetActive(state.CanUpgrade() && !data.IsPreview);
        if (hasAnimation)
        {
            powerCount = powerText.TweenText(previousCombatPower, power, PowerCountSeconds);
            // Takes the bar's new value as its end, so it has to be created before the bar is set
            // to 0. The reset is needed as well, since the fill starts only after its delay and
            // the bar would stand at its end value until then.
            fill = Tween.To(0, cardsProgress.Value, FillSeconds, value => cardsProgress.Value = value)
                .Delayed(FillDelay).WithTarget(this);
            cardsProgress.Value = 0;
        }

        // Comes after the count, which still needs the old power as its start.
        previousCombatPower = power;
        RenderButtons(data, state);
        RenderParameter(unit, state.IsMaxLevel, hasAnimation);
        RenderAbilityParameters(data.AbilitiesViews.Value, hasAnimation);
    }

    private void RenderButtons(UiUnitData data, UnitUpgradeState state)
    {
        var canUse = data.UseCommand.CanExecute.Value;
        var isOwned = Db.Instance.User.Value.UserUnits.ContainsKey(data.Id);
        var hasUpgrade = !data.IsPreview && !state.IsMaxLevel && isOwned;
        tokensHintText.Text = GetTokensHint(data.UnitData.Value, isOwned);
        // An upgradable unit shows the hint while tokens are short, and a unit the player doesn't
        // own shows it outside a preview. An owned unit at its maximum level shows none.
        tokensHintText.Object.SetActive(hasUpgrade ? !state.IsEnoughTokens() : !data.IsPreview && !isOwned);
        UseButton.Object.SetActive(canUse);
        UpgradeButton.Object.SetActive(hasUpgrade);
        // Without the tokens or coins, it can open an offer.
        UpgradeButton.RequiresFocus = !state.CanUpgrade();
        buttonsRow.Object.SetActive(canUse || hasUpgrade);
        view.SetState(state.CanUpgrade() ? StateRole.Ready : StateRole.Locked);
        addExpText.Text = $"+{state.ExpReward.Amount}";
        costText.Text = $"{state.CoinsPrice.Value}";
        costText.Color = upgradeTextColors[state.IsEnoughCoins() ? 0 : 1];
    }

    /// <summary>
    /// The condition means after a level, hence the + 1: conditions for levels 4 and 7 give 8. Max
    /// over nullable values returns null when there are no such conditions, and the result is then
    /// 1.
    /// </summary>
    private static int GetFirstLevel(IActivity activity) =>
        activity.ActivateConditions.OfType<ActivityAfterLevelCondition>().Max(condition => (int?)condition.Level) + 1 ?? 1;

    private string GetTokensHint(UpgradedUnitData unit, bool isOwned)
    {
        // Event tokens take precedence for relics; a relic without an event gets the chest hint,
        // owned or not.
        if (unit.RareType == RareType.Relic && summonLevels.TryGetValue(unit.Id, out var level))
            return localizationManager.Format("relic_tokens_summoned", level);
        return localizationManager.GetLocalizedString(
            unit.RareType == RareType.Relic ? "relic_tokens_in_level_chests" : isOwned ? "unit_tokens_missing" : "unit_not_owned");
    }

    private void RenderParameter(UpgradedUnitData unit, bool isMaxLevel, bool hasAnimation)
    {
        var stats = unit.Parameters;
        // A rarity without upgrade data gets an empty set of gains, so the rows can be drawn
        // without null checks.
        var gains = Db.Instance.Content.Upgrades.GetValueOrDefault(unit.RareType)?.Coefficients ?? new();
        // Health and attack range exclude each other: a unit with both a health value and a health
        // gain shows row 4 and hides row 1, any other the reverse.
        var hasHealth = stats.Health != null && gains.Health != null;
        Row(0, stats.DamageCoefficient, gains.DamageCoefficient, 100);
        Row(1, stats.AttackRange, gains.AttackRange, 10, !hasHealth);
        Row(2, stats.AttackSpeed, gains.AttackSpeed, 100);
        Row(3, stats.MovementSpeed, gains.MovementSpeed, 10);
        Row(4, stats.Health ?? default, gains.Health ?? default, 1, hasHealth);

        // The index is a position in cardParameters, which therefore needs five entries in this
        // order. The entry's type selects title and effect, while the multiplier scales value and
        // gain for display: 0.25 with 100 reads 25. At the maximum level the gain is zero, which
        // hides its label.
        void Row(int index, UnitParameter value, UnitParameter gain, float viewMultiplier, bool isVisible = true)
        {
            var (type, row) = cardParameters[index];
            row.Object.SetActive(isVisible);
            row.Render(GetCardParameterTitle(type), value, isMaxLevel ? default : gain, hasAnimation, viewMultiplier);
            // The key comes from the enum name, so MoveSpeed reads stat_effect_movespeed; renaming
            // a member changes the key. The invariant lowercase keeps it the same in every system
            // language.
            row.RenderEffect(localizationManager.GetLocalizedString($"stat_effect_{type}".ToLowerInvariant()),
                StatEffects.Calculate(type, stats));
        }
    }

    private string GetCardParameterTitle(CardParametersType type) => type switch
    {
        CardParametersType.Damage => localizationManager.GetLocalizedString(HEADER_DMG),
        CardParametersType.MoveSpeed => localizationManager.GetLocalizedString(HEADER_MOVING_SPEED),
        CardParametersType.AttackSpeed => localizationManager.GetLocalizedString(HEADER_ATTACK_SPEED),
        CardParametersType.AttackRange => localizationManager.GetLocalizedString(HEADER_ATTACK_RANGE),
        CardParametersType.Health => localizationManager.GetLocalizedString(HEADER_HEALTH),
        _ => "",
    };

    private void RenderAbilityParameters(IReadOnlyList<UnitViewAbilityData> views, bool hasAnimation)
    {
        foreach (var (index, row) in abilities.Index())
        {
            // Hides the rows left over: with three rows and one ability, the last two go.
            // Abilities beyond the number of rows aren't shown.
            row.Object.SetActive(index < views.Count);
            // The row was just activated only if its index is within views, so this check also
            // guards the access.
            if (row.Object.IsActiveSelf) row.Render(views[index], hasAnimation);
        }
    }
}
