/*
 * Shows a price on a button and turns its clicks into purchases. Render subscribes the view to its
 * own click stream, and a click then runs the buy command or shows a message. SetState works apart
 * from that, through a subscription that waits for one frame. Dispose ends both subscriptions, and
 * OnDestroyed calls it.
 */
using Skirmish.Data;
using Skirmish.Framework.Messages;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Prices;

/// <param name="ExceptionMessage">The message for a click while the command cannot run.</param>
public sealed record PriceViewData(
    IPrice Price, CommonUiData CommonUiData, IReactiveCommand<IPrice>? BuyCommand = null, Func<string>? ExceptionMessage = null)
    : BaseViewData(CommonUiData);

public sealed record PriceViews(IReadOnlyList<BasePriceView> Views) : BaseViewsAsset<BasePriceView>(Views);

/// <summary>A button with a price. As a stream, it emits its price on every click.</summary>
public abstract class BasePriceView : BaseView<PriceViewData>, IObservable<IPrice>, IDisposable
{
    public StatefulComponent component = null!;

    private IDisposable? cancellationDisposable;

    public enum States { Idle, Bought, Locked }

    /// <summary>The state is applied in the next frame; a later call replaces it.</summary>
    public void SetState(States state)
    {
        // Dropping the pending change makes the last call win: Bought followed by Locked within
        // one frame applies just Locked.
        cancellationDisposable?.Dispose();
        // Mapped here, so that an undefined state throws to the caller and not inside the frame
        // callback.
        var role = GetRole(state);
        cancellationDisposable = Frames.Every.Take(1).Subscribe(_ => component.SetState(role));
    }

    public abstract IDisposable Subscribe(IObserver<IPrice> observer);

    public virtual void Dispose() => cancellationDisposable?.Dispose();

    internal static StateRole GetRole(States state) => state switch
    {
        States.Idle => StateRole.Active,
        States.Bought => StateRole.Claimed,
        States.Locked => StateRole.Locked,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    };

    protected override void OnDestroyed() => Dispose();
}

/// <summary>Shows prices of exactly the class <typeparamref name="T"/>.</summary>
public abstract class ConcretePriceView<T> : BasePriceView where T : IPrice
{
    private IPrice price = null!;
    private IDisposable? disposable;

    /// <summary>
    /// An exact match: a class derived from T is refused and needs a view of its own.
    /// </summary>
    public override bool IsApply(PriceViewData data) => data.Price.GetType() == typeof(T);

    public override void Render(PriceViewData data)
    {
        base.Render(data);
        // Without this, a view rendered twice would run the old command and the new one on a
        // single click.
        disposable?.Dispose();
        price = data.Price;
        // Without a command the view does nothing on a click itself, but outside subscribers still
        // receive the price.
        if (data.BuyCommand is { } command)
            disposable = this.Subscribe(_ =>
            {
                if (command.CanExecute.Value) command.Execute(price);
                else ExceptionMessageView.Message(data.ExceptionMessage?.Invoke());
            });
        Render((T)price, data.CommonUiData);
    }

    /// <summary>
    /// The price is read at the click, so a subscriber from before a second Render receives the new
    /// price.
    /// </summary>
    public override IDisposable Subscribe(IObserver<IPrice> observer) =>
        component.GetButton(ButtonRole.Buy).OnClick.Select(_ => price).SubscribeSafe(observer);

    public override void Dispose()
    {
        base.Dispose();
        disposable?.Dispose();
    }

    protected virtual void Render(T price, CommonUiData commonUiData) { }
}
