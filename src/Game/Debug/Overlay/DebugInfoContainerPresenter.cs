using Skirmish.Data.Debugging;

namespace Skirmish.Debug.Overlay;

/// <summary>Opens and closes the information overlay.</summary>
public sealed class DebugInfoContainerPresenter(
    Lazy<DebugInfoContainerView> view, IEnumerable<IDebugInfoPresenter> presenters, IDebugService debugService)
{

    public void Show()
    {
        if (!view.IsValueCreated) view.Value.Initialize([.. presenters], debugService);
        view.Value.Object.SetActive(true);
    }

    public void Hide()
    {
        if (view.IsValueCreated) view.Value.Object.SetActive(false);
    }
}
