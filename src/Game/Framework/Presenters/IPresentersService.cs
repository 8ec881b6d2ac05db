namespace Skirmish.Framework.Presenters;

/// Shows presenters by their class, and tells of each that has been shown.
public interface IPresentersService : IObservable<ShowPresenterData>
{
    TPresenter Get<TPresenter>() where TPresenter : IPresenter;
    Task<TPresenter> Show<TPresenter>(IPresenterData data) where TPresenter : IPresenter;

    /// Under the presenter's own class.
    void Register<TPresenter>(TPresenter presenter) where TPresenter : IPresenter;
    void Unregister<TPresenter>() where TPresenter : IPresenter;
}

public readonly record struct ShowPresenterData(IPresenter Presenter, IPresenterData Data);
