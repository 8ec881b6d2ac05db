using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Garage;

// The tile as the card of a reward or of an empty slot. It then keeps this form.
public sealed partial class CardView
{
    private const float FillSeconds = 0.5f;

    /// <summary>In the order of <see cref="UnitType"/>.</summary>
    public Sprite[] unitTypeIcons = [];

    private string format = "{0}";
    private int tokensAmount;
    private float tokensProgress;

    public RectTransform CardTypeTransform => card.Title.Transform;
    public RectTransform RareTypeTransform => rareTypeText.Transform;
    public RectTransform RewardsCounterTransform => rewardsCounterText.Transform;
    public RectTransform IconTransform => card.Transform;

    /// <summary>Shows a reward that is no unit. An amount of 0 is hidden.</summary>
    /// <param name="newFormat">The text of the amount, with {0} for the number.</param>
    public void Render(Sprite icon, int amount, string newFormat)
    {
        card.Picture.Sprite = icon;
        tokensAmount = amount;
        format = newFormat;
        card.Tokens.Label.Text = string.Format(newFormat, amount);
        card.Tokens.Label.Object.SetActive(amount > 0);
        Hide(
            card.Title.Transform, card.Level.Transform.Parent!, powerParent.Transform, biggerPowerParent.Transform,
            newParent.Transform);
    }

    /// <summary>Shows the tokens of a unit without following its power. A click emits <see cref="UnitData"/>.</summary>
    public void RenderSimpleCard(
        Sprite icon, UiUnitData uiUnitData, UnitData unitData, int amount, IReadOnlyDictionary<UnitType, Sprite> typeIcons)
    {
        card.Background = raritiesData.Get(unitData.RareType).IconFrame;
        card.Picture.Sprite = icon;
        card.Title.Text = TarnWrapper.LocalizationManager.GetLocalizedString(unitData.Name);
        unitTypeImage.Sprite = typeIcons[unitData.UnitType];
        rewardsCounterText.Text = $"X{amount}";
        rewardsCounterText.Object.SetActive(true);
        Refresh(uiUnitData.State.Value, uiUnitData.UnitCardViewData.Value, isLocked: false);
        format = "X{0}";
        Hide(powerParent.Transform, biggerPowerParent.Transform);
        subscriptions.Disposable = new CompositeDisposable(
            uiUnitData.IsNewReward.Subscribe(isNew => ShowNewMark(isNew, isReward: true)),
            card.Button.OnClick.Subscribe(_ => Open(UnitData)));
    }

    /// <summary>Shows an empty slot of the squad.</summary>
    public void RenderEmpty(UnitType unitType)
    {
        (card.State, unitTypeImage.Sprite) = (UnitCardState.Locked, unitTypeIcons[(int)unitType]);
        Hide(
            card.Title.Transform, rareTypeText.Transform, card.Picture.Transform, card.Tokens.Transform,
            biggerPowerParent.Transform, newParent.Transform);
    }

    public void ResetFill()
    {
        card.Tokens.Value = 0;
        card.Tokens.Label.Text = string.Format(format, 0);
    }

    /// <summary>Counts the tokens up from 0 while the bar fills.</summary>
    public Task AnimateFill()
    {
        card.Tokens.Value = 0;
        card.Tokens.Label.TweenText(0, tokensAmount, FillSeconds, format);
        return Tween.To(0, tokensProgress, FillSeconds, fill => card.Tokens.Value = fill).WithTarget(this).Completion;
    }

    private static void Hide(params ReadOnlySpan<Transform> parts)
    {
        foreach (var part in parts) part.Object.SetActive(false);
    }
}
