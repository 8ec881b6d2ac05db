/*
 * Draws one unit as a tile and keeps it current. Render writes the fixed facts of the model to the
 * widgets, then subscribes to the changing ones, and Refresh turns each new state and token count
 * into the look of the card. All these subscriptions sit in one serial slot, so a tile can be
 * rendered again for another unit. Clicks pass through Open to the tile's observers, while Show
 * and Hide only scale the tile and can be awaited.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Layout;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Garage;

/// <summary>A unit's tile, which follows its view model and emits it when clicked.</summary>
public sealed partial class CardView : Control, IObservable<UiUnitData>
{
    private const float TransitionSeconds = 0.2f;

    public UnitCard card = null!;
    public Image unitTypeImage = null!;
    public Label powerText = null!, rareTypeText = null!, rewardsCounterText = null!;
    public Control powerParent = null!, newParent = null!, biggerPowerParent = null!, frameParticleParent = null!;
    public UnitRaritiesData raritiesData = null!;
    public Color powerColor, biggerPowerColor;

    private readonly Subject<UiUnitData> open = new();
    /// <summary>
    /// Assigning a new set disposes the one before it, so a tile that is rendered again stops
    /// following its old unit.
    /// </summary>
    private readonly SerialDisposable subscriptions = new();

    /// <summary>
    /// Null until the first full Render, so CurrentPower cannot be read before that.
    /// </summary>
    public UiUnitData UnitData { get; private set; } = null!;
    public UnitUpgradeState UnitUpgradeState { get; private set; } = null!;
    public UnitCardViewData UnitCardViewData { get; private set; } = null!;
    public IReadOnlyReactiveProperty<int> CurrentPower => UnitData.CombatPower;

    public IDisposable Subscribe(IObserver<UiUnitData> observer) => open.Subscribe(observer);

    /// <param name="rewardCount">The tokens that a reward contains; -1 hides the number.</param>
    /// <param name="isReward">Adds the light of the rarity.</param>
    public void Render(
        UiUnitData unitData, bool isLocked, IReadOnlyReactiveProperty<bool> isNew, int rewardCount, bool canClick, bool isReward)
    {
        UnitData = unitData;
        var unit = unitData.UnitData.Value;
        Object.Name = $"CardView_{unit.Name}";
        // A cancelled Hide or Show leaves the scale where it stopped, so a reused tile must be set
        // back to full size.
        ForceShow();
        var look = raritiesData.Get(unit.RareType);
        card.Background = look.IconFrame;
        card.Picture.Sprite = unitData.Icon;
        card.Title.Text = TarnWrapper.LocalizationManager.GetLocalizedString(unit.Name);
        rareTypeText.Text = look.GetName();
        rareTypeText.Color = look.TextColor;
        unitTypeImage.Sprite = unitData.TypeIcon;
        rewardsCounterText.Text = $"X{rewardCount}";
        rewardsCounterText.Object.SetActive(rewardCount != -1);
        if (isReward) look.ShowFrameParticle(frameParticleParent);
        // Each property emits its current value on subscription, which also fills in power, level
        // and marks at once. State and tokens change one after the other, so one change of the
        // player's record can run Refresh twice; the last run has both new values.
        subscriptions.Disposable = new CompositeDisposable(
            unitData.IsBetterSelected.Subscribe(EnableOrDisableBiggerPower),
            unitData.CombatPower.Subscribe(power => powerText.Text = power.FormatInt()),
            unitData.State.CombineLatest(unitData.UnitCardViewData).Subscribe(pair => Refresh(pair.First, pair.Second, isLocked)),
            isNew.Subscribe(value => ShowNewMark(value, isReward)),
            card.Button.OnClick.Where(_ => canClick).Subscribe(_ => Open(unitData)));
    }

    public void Open(UiUnitData unitData) => open.OnNext(unitData);

    /// <summary>Cancellation stops the animation where it is, without an exception.</summary>
    public Task Show(CancellationToken cancellation) =>
        Play(Transform.ScaleTo(1, TransitionSeconds).Eased(Ease.OutBack), cancellation);

    /// <inheritdoc cref="Show"/>
    public Task Hide(CancellationToken cancellation) =>
        Play(Transform.ScaleTo(0, TransitionSeconds).Eased(Ease.InQuad), cancellation);

    public void ForceShow() => Transform.LocalScale = Vector3.One;

    /// <summary>Shows the tokens collected towards the next level.</summary>
    internal static void ShowTokens(ProgressBar bar, UnitUpgradeState state, int tokens)
    {
        bar.Set(tokens, state.TokenPrice.Amount);
        if (state.IsMaxLevel) bar.Label.Text = TarnWrapper.LocalizationManager.GetLocalizedString(MAX_LEVEL_SHORT);
    }

    protected override void OnCreated() => subscriptions.UntilDestroyed(this);

    private static async Task Play(Tween tween, CancellationToken cancellation)
    {
        // The registration ends with the method, so a later cancellation does not reach a tween
        // that has already finished.
        using var kill = cancellation.Register(tween.Kill);
        await tween.Completion;
    }

    private void EnableOrDisableBiggerPower(bool isStronger)
    {
        powerText.Color = isStronger ? biggerPowerColor : powerColor;
        biggerPowerParent.Object.SetActive(isStronger);
    }

    // On the card of a reward, the mark takes the place of the type.
    private void ShowNewMark(bool isNew, bool isReward)
    {
        newParent.Object.SetActive(isNew);
        // A new unit on a reward card hides the type; a new unit in the garage shows both the mark
        // and the type.
        unitTypeImage.Object.SetActive(!isNew || !isReward);
    }

    private void Refresh(UnitUpgradeState state, UnitCardViewData data, bool isLocked)
    {
        (UnitUpgradeState, UnitCardViewData) = (state, data);
        // Locked is tested first, so a locked card never appears upgradable, whatever its state
        // says.
        card.State = isLocked ? UnitCardState.Locked : state.CanUpgrade() ? UnitCardState.Upgradable : UnitCardState.Owned;
        card.Level.Text = TarnWrapper.LocalizationManager.Format(SHORT_LEVEL_UNIT, data.Level);
        ShowTokens(card.Tokens, state, data.Tokens);
        // Read back from the bar, so it must follow ShowTokens. AnimateFill later fills the bar
        // from 0 to this value.
        tokensProgress = card.Tokens.Value;
        tokensAmount = data.Tokens;
        // The doubled braces leave a {0} for the count: a price of 50 gives "{0} / 50", which
        // AnimateFill and ResetFill complete, for example as "30 / 50".
        format = $"{{0}} / {state.TokenPrice.Amount}";
    }
}
