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
        var screen = await navigation.PushSafe<DeveloperLogsController>(releaseOnHide: true);
        await screen.Result;
        navigation.Pop();
    }
}
