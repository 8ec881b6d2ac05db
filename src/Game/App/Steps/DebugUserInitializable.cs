using Skirmish.Debug.Startup;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

/// <summary>Lets a developer choose the log tags before the first of them matter.</summary>
public sealed class DebugUserInitializable(INavigation navigation) : StartupStep
{
    protected override async Task Run()
    {
        if (!GameSettings.Current.HasDeveloperScreens) return;
        await navigation.PushSafe<DeveloperLogsController>();
        await navigation.WaitHideAndReleaseLazy<DeveloperLogsController>();
    }
}
