/*
 * Keeps presenters in a registry keyed by type, shows them on request and publishes each completed
 * show to subscribers. A presenter has to be registered before it is requested.
 */
using System.Reactive.Subjects;
using Skirmish.Framework.Collections;

namespace Skirmish.Framework.Presenters;

public sealed class PresentersService : IPresentersService
{
    private readonly Subject<ShowPresenterData> show = new();
    private readonly ProcessorsRegistry<IPresenter> presentersRegistry = new();

    public TPresenter Get<TPresenter>() where TPresenter : IPresenter => (TPresenter)presentersRegistry.Get(typeof(TPresenter));

    public async Task<TPresenter> Show<TPresenter>(IPresenterData data) where TPresenter : IPresenter
    {
        var presenter = Get<TPresenter>();
        await presenter.Show(data);
        // Runs after the awaited Show, so subscribers get no event if the presenter throws.
        show.OnNext(new ShowPresenterData(presenter, data));
        return presenter;
    }

    /// <summary>
    /// PresentersContext passes presenters as IPresenter, so typeof(TPresenter) would give them all
    /// the same key.
    /// </summary>
    public void Register<TPresenter>(TPresenter presenter) where TPresenter : IPresenter =>
        presentersRegistry.Register(presenter.GetType(), presenter);

    public void Unregister<TPresenter>() where TPresenter : IPresenter => presentersRegistry.Unregister(typeof(TPresenter));

    public IDisposable Subscribe(IObserver<ShowPresenterData> observer) => show.Subscribe(observer);
}
