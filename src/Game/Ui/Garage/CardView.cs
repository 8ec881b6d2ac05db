using System.Reactive.Disposables;
using Skirmish.Data.Units;
using Skirmish.Framework.Layout;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Garage;

/// <summary>A unit's tile, which follows its view model and emits it when clicked.</summary>
public sealed class CardView : Control, IObservable<UiUnitData>
{
    private const float TransitionSeconds = 0.2f;

    public UnitCard card = null!;
    public Image unitTypeImage = null!;
    public Label powerText = null!, rareTypeText = null!;
    public Control newParent = null!, biggerPowerParent = null!;
    public UnitRaritiesData raritiesData = null!;
    public Color powerColor, biggerPowerColor;

    private readonly SerialDisposable subscriptions = new();

    public UiUnitData UnitData { get; private set; } = null!;

    public IDisposable Subscribe(IObserver<UiUnitData> observer) => card.Button.OnClick.Select(_ => UnitData).Subscribe(observer);

    public void Render(UiUnitData unitData, bool isLocked, IObservable<bool> isNew)
    {
        UnitData = unitData;
        var unit = unitData.UnitData.Value;
        Object.Name = $"CardView_{unit.Name}";
        ForceShow();
        var look = raritiesData.Get(unit.RareType);
        card.Background = look.IconFrame;
        card.Picture.Sprite = unitData.Icon;
        card.Title.Text = TarnWrapper.LocalizationManager.GetLocalizedString(unit.Name);
        rareTypeText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(GetRareTypeKey(unit.RareType));
        rareTypeText.Color = look.TextColor;
        unitTypeImage.Sprite = unitData.TypeIcon;
        subscriptions.Disposable = new CompositeDisposable(
            unitData.IsBetterSelected.Subscribe(EnableOrDisableBiggerPower),
            unitData.CombatPower.Subscribe(power => powerText.Text = power.FormatInt()),
            unitData.State.CombineLatest(unitData.UnitCardViewData).Subscribe(pair => Refresh(pair.First, pair.Second, isLocked)),
            isNew.Subscribe(newParent.Object.SetActive));
    }

    public Tween Show() => Transform.ScaleTo(1, TransitionSeconds).Eased(Ease.OutBack);

    public Tween Hide() => Transform.ScaleTo(0, TransitionSeconds).Eased(Ease.InQuad);

    public void ForceShow() => Transform.LocalScale = Vector3.One;

    /// <summary>Shows the tokens collected towards the next level.</summary>
    internal static void ShowTokens(ProgressBar bar, UnitUpgradeState state, int tokens)
    {
        bar.Set(tokens, state.TokenPrice.Amount);
        if (state.IsMaxLevel) bar.Label.Text = TarnWrapper.LocalizationManager.GetLocalizedString(MAX_LEVEL_SHORT);
    }

    protected override void OnCreated() => subscriptions.UntilDestroyed(this);

    private void EnableOrDisableBiggerPower(bool isStronger)
    {
        powerText.Color = isStronger ? biggerPowerColor : powerColor;
        biggerPowerParent.Object.SetActive(isStronger);
    }

    private void Refresh(UnitUpgradeState state, UnitCardViewData data, bool isLocked)
    {
        card.State = isLocked ? UnitCardState.Locked : state.CanUpgrade() ? UnitCardState.Upgradable : UnitCardState.Owned;
        card.Level.Text = TarnWrapper.LocalizationManager.Format(SHORT_LEVEL_UNIT, data.Level);
        ShowTokens(card.Tokens, state, data.Tokens);
    }
}
