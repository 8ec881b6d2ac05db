namespace Skirmish.Framework.Presenters;

/// <summary>Shows presenters by type and emits an event after each one is shown.</summary>
public interface IPresentersService : IObservable<ShowPresenterData>
{
    TPresenter Get<TPresenter>() where TPresenter : IPresenter;
    Task<TPresenter> Show<TPresenter>(IPresenterData data) where TPresenter : IPresenter;

    /// <summary>Registers the presenter under its runtime type.</summary>
    void Register<TPresenter>(TPresenter presenter) where TPresenter : IPresenter;
    void Unregister<TPresenter>() where TPresenter : IPresenter;
}

public readonly record struct ShowPresenterData(IPresenter Presenter, IPresenterData Data);
