using Skirmish.Data.Debugging;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;

namespace Skirmish.Debug;

/// <summary>Lists the parts of the information overlay and continues the developer mode of the last run.</summary>
public sealed class DebugInitializable(
    DebugModeObserver observer, IDebugService debugService, IEnumerable<IDebugInfoPresenter> presenters,
    DeveloperSwitches switches) : IInitializable
{
    public void Initialize()
    {
        foreach (var presenter in presenters) debugService.RegisterOverlay(presenter.Id);
        debugService.OnDebugStateChanged += isOn =>
        {
            if (!isOn) switches.SwitchOff();
        };
        // Older versions left the switches on.
        if (!debugService.IsEnabled && !GameSettings.Current.IsDebugUser) switches.SwitchOff();
        observer.Initialize().Forget();
    }
}
