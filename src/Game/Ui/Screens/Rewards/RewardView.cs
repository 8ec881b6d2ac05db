/*
 * Shows one reward as a card with an icon, an amount and a state. Render resets the total and
 * writes the amount through AddReward; ConcreteRewardView then lets the subclass adjust the card
 * for its reward class. CurrentAmount holds the full total even while the label is still counting,
 * and one tween field is shared by the animations, so starting one stops the other.
 */
using Skirmish.Data.Rewards;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Rewards;

public sealed record RewardViewData(IClientReward ClientReward, CommonUiData CommonUiData) : BaseViewData(CommonUiData);

public sealed record RewardViews(IReadOnlyList<RewardView> Views) : BaseViewsAsset<RewardView>(Views);

public sealed class RewardsViewFactory<TView>(IViewFactory<RewardViewData, TView> viewFactory)
    : RenderViewFactory<RewardViewData, TView>(viewFactory) where TView : RewardView;

/// <summary>The card of one reward.</summary>
public abstract class RewardView : BaseView<RewardViewData>
{
    private const float CountSeconds = 0.3f, FillSeconds = 0.5f;

    public string format = "x{0}";
    public StatefulComponent component = null!;

    private Tween? currentTween;

    public enum States { Idle, Bought, Locked }

    protected int CurrentAmount { get; private set; }
    protected Label AmountLabel => component.GetText(TextRole.Amount).Text;

    public override void Render(RewardViewData data)
    {
        base.Render(data);
        // A card can be rendered again, and AddReward would otherwise add to the previous reward's
        // total.
        CurrentAmount = 0;
        AddReward(data.ClientReward, isForce: true);
    }

    /// <summary>Adds the reward's amount to the one shown; without <paramref name="isForce"/> the number counts up.</summary>
    public void AddReward(IClientReward reward, bool isForce)
    {
        // Taken before the addition: a card at 10 that gains 5 counts from 10 to 15.
        var start = CurrentAmount;
        CurrentAmount += reward.Amount;
        // A running count would keep writing its old numbers over the new ones. The total is
        // already complete, so stopping it loses nothing.
        currentTween?.Kill();
        if (isForce) AmountLabel.Text = format.FormatSafe(CurrentAmount);
        else currentTween = AmountLabel.TweenText(start, CurrentAmount, CountSeconds, amount => format.FormatSafe(amount));
    }

    /// <summary>Counts the amount up from zero.</summary>
    public void AnimateFill()
    {
        // Stops any running tween and clears the label before the new one begins.
        SetFill(0);
        currentTween = Tween.To(0f, 1f, FillSeconds, ShowFraction).WithTarget(this);
    }

    /// <summary>Shows a fraction of the amount at once.</summary>
    public void SetFill(float fraction)
    {
        currentTween?.Kill();
        ShowFraction(fraction);
    }

    /// <summary>Does nothing if the template lacks the state.</summary>
    public void SetState(States state)
    {
        var role = state switch
        {
            States.Idle => StateRole.Active,
            States.Bought => StateRole.Claimed,
            States.Locked => StateRole.Locked,
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
        };
        // The switch has already rejected undefined values, so only a state missing from the
        // template is skipped.
        if (component.HasState(role)) component.SetState(role);
    }

    /// <summary>For screens where a click anywhere continues or closes.</summary>
    public virtual void DisableClicks() { }

    /// <summary>
    /// Zero gives an empty label, not "x0". Half of 15 is 7.5 and shows as 8. The product is a
    /// double because a float cannot hold every int: 16,777,217 would come out changed even at
    /// fraction 1.
    /// </summary>
    protected virtual void ShowFraction(float fraction) =>
        AmountLabel.Text = fraction > 0 ? format.FormatSafe((int)Math.Round(CurrentAmount * (double)fraction)) : "";

    protected void SetIcon(Sprite? icon) => component.SetImage(ImageRole.Icon, icon);
}

/// <summary>Shows rewards of exactly the class <typeparamref name="T"/>.</summary>
public abstract class ConcreteRewardView<T> : RewardView where T : IClientReward
{
    /// <summary>
    /// Null data gives false, since a null type never equals typeof(T).
    /// </summary>
    public override bool IsApply(RewardViewData? data) => data?.ClientReward.GetType() == typeof(T);

    public override void Render(RewardViewData data)
    {
        // Checked before the base call, so a wrong reward leaves the card as it was.
        if (!IsApply(data)) throw new ArgumentException("Invalid reward type!");
        base.Render(data);
        Render((T)data.ClientReward, data.CommonUiData);
    }

    /// <summary>The amount has already been written.</summary>
    protected virtual void Render(T reward, CommonUiData commonUiData) { }
}
