using Skirmish.Debug.Startup;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

/// <summary>Lets a developer shift the clock before the game's services read it.</summary>
public sealed class DebugDateTimeOffsetInitializable(
    INavigation navigation, IDatetimeService clock, IDatetimeSyncService syncClock) : StartupStep
{
    protected override async Task Run()
    {
        if (GameSettings.Current.HasDeveloperScreens)
            await navigation.Ask<DateTimeOffsetLayout, DateTimeOffsetLayoutData>(new(clock, syncClock));
    }
}
