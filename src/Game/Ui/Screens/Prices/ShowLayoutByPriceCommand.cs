/*
 * Runs the commands that uiPathFactory returns for a price, so a click leads to another screen
 * instead of a purchase.
 */
using Skirmish.Data;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.Ui.Screens.Prices;

/// <summary>A buy command that opens the screen where the price's currency is earned.</summary>
public sealed class ShowLayoutByPriceCommand(UiPathFactory uiPathFactory, UiController uiController) : IReactiveCommand<IPrice>
{
    public IReadOnlyReactiveProperty<bool> CanExecute => new ReactiveProperty<bool>(true);

    public bool Execute(IPrice price)
    {
        // The commands start in path order but are not awaited, so true means started, not
        // finished.
        foreach (var command in uiPathFactory.GetPath(price)) command.Execute(uiController, CancellationToken.None).Forget();
        return true;
    }

    public IDisposable Subscribe(IObserver<IPrice> observer) =>
        throw new NotSupportedException("Subscribe is not supported by ShowLayoutByPriceCommand");
}
