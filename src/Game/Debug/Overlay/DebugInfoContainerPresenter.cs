using Skirmish.Data.Debugging;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Debug.Overlay;

/// <summary>Opens and closes the information overlay.</summary>
public sealed class DebugInfoContainerPresenter(IEnumerable<IDebugInfoPresenter> presenters, IDebugService debugService)
{
    private DebugInfoContainerView? view;

    public void Show()
    {
        if (view == null)
        {
            view = Host.Current.Assets.Instantiate<DebugInfoContainerView>("Console/InfoOverlay");
            view.Object.KeepAcrossSceneLoads();
            view.Initialize([.. presenters], debugService);
        }
        view.Object.SetActive(true);
    }

    public void Hide() => view?.Object.SetActive(false);
}
