using Skirmish.Data.Debugging;
using Skirmish.Debug.Pages;
using Skirmish.Debug.Startup;
using Skirmish.Publisher;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

/// <summary>Lets a developer choose the log tags before the first of them matter.</summary>
public sealed class DebugUserInitializable(
    INavigation navigation, IReadOnlyList<DeveloperLogTagData> tags, IDevLogRepository repository) : StartupStep
{
    protected override async Task Run()
    {
        if (GameSettings.Current.HasDeveloperScreens)
            await navigation.Ask<DevelopersLogsScreen, DevelopersLogsScreenData>(new(tags, repository));
    }
}
