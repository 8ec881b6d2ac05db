using Skirmish.Framework.Presenters;
using Skirmish.Ui.Garage;

namespace Skirmish.Ui.Screens.Commands;

/// <summary>One step of navigation. A command has no state, so it can run any number of times.</summary>
public interface ILayoutCommand
{
    Task Execute(UiController uiController, CancellationToken cancellationToken);
}

/// <summary>Opens a screen. The garage gets its data from its controller.</summary>
public sealed record ShowLayoutCommand<TL, TD>(TD Data) : ILayoutCommand where TL : BaseLayout
{
    public Task Execute(UiController uiController, CancellationToken cancellationToken) => typeof(TL) == typeof(GarageLayout)
        ? uiController.CommonUiData.GarageController.ShowGarage()
        : uiController.LoadLayoutAsync<TL, TD>(Data, cancellationToken);
}

public sealed record AddToLayoutStackCommand<TL, TD>(TD Data) : ILayoutCommand where TL : BaseLayout
{
    public Task Execute(UiController uiController, CancellationToken cancellationToken) =>
        uiController.AddLayoutToStack<TL, TD>(Data, cancellationToken);
}

public sealed record ShowPresenterCommand<TPresenter, TPresenterData>(
    IPresentersService PresentersService, TPresenterData PresenterData) : ILayoutCommand
    where TPresenter : IPresenter where TPresenterData : IPresenterData
{
    public Task Execute(UiController uiController, CancellationToken cancellationToken) =>
        PresentersService.Show<TPresenter>(PresenterData);
}

/// <summary>Runs the command unless a restriction applies to <typeparamref name="TL"/> at that moment.</summary>
public sealed record LayoutRestrictionCommand<TL>(ILayoutCommand Command, ILayoutRestrictionsManager RestrictionsManager)
    : ILayoutCommand
{
    public Task Execute(UiController uiController, CancellationToken cancellationToken) =>
        RestrictionsManager.CheckLayoutAndShowRestriction<TL>()
            ? Command.Execute(uiController, cancellationToken)
            : Task.CompletedTask;
}
