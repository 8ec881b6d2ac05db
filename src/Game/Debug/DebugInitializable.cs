using Skirmish.Data.Debugging;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.Startup;

namespace Skirmish.Debug;

/// <summary>Lists the parts of the information overlay and continues the developer mode of the last run.</summary>
public sealed class DebugInitializable(
    DebugModeObserver observer, IDebugService debugService, IEnumerable<IDebugInfoPresenter> presenters) : IInitializable
{
    public void Initialize()
    {
        foreach (var presenter in presenters) debugService.RegisterOverlay(presenter.Id);
        observer.Initialize().Forget();
    }
}
