/*
 * Show creates one text for each presenter, hands it over together with the build data, and
 * applies the stored switch for its id. While the overlay is open, changes of the switches are
 * passed on to the view. Hide undoes this in turn, and isShown makes repeated calls of either
 * harmless.
 */
using Skirmish.Data.Debugging;
using Skirmish.Framework.Presenters;

namespace Skirmish.Debug.Overlay;

/// <summary>Opens and closes the information overlay.</summary>
public sealed class DebugInfoContainerPresenter(
    Lazy<IDebugInfoContainerView> lazyView, IEnumerable<IDebugInfoPresenter> presenters, IDebugService debugService)
    : IPresenter<DebugInfoContainerPresenter.Data>
{
    /// <summary>
    /// Copied once, so Show and Hide go through the same presenters.
    /// </summary>
    private readonly IReadOnlyList<IDebugInfoPresenter> presenters = [.. presenters];
    private bool isShown;

    // Most players never open the overlay, so it is created on first use.
    private IDebugInfoContainerView View => lazyView.Value;

    public Task Show(Data data)
    {
        if (isShown) return Task.CompletedTask;
        isShown = true;
        View.ChangeState(true);
        var build = CloudBuildData.Read();
        var texts = View.AddTexts(presenters.Select(presenter => presenter.Id));
        // Zip pairs by position, which relies on AddTexts returning the texts in the order of the
        // ids.
        foreach (var (presenter, text) in presenters.Zip(texts))
        {
            // Not awaited, so a slow presenter doesn't hold up the others.
            presenter.Show(new IDebugInfoPresenter.Data(text, build)).Forget();
            View.ChangeState(presenter.Id, debugService.IsConcreteOverlayEnabled(presenter.Id));
        }
        debugService.OnConcreteOverlayStateChanged += ChangeState;
        return Task.CompletedTask;
    }

    public void Hide()
    {
        if (!isShown) return;
        isShown = false;
        debugService.OnConcreteOverlayStateChanged -= ChangeState;
        foreach (var presenter in presenters) presenter.Dispose();
        View.ChangeState(false);
        View.Clear();
    }

    /// <summary>
    /// If the overlay is closed, Hide returns before it touches View, so disposal doesn't create
    /// the view.
    /// </summary>
    public void Dispose() => Hide();

    private void ChangeState((string Id, bool IsActive) change) => View.ChangeState(change.Id, change.IsActive);

    public sealed record Data : IPresenterData;
}
