using Skirmish.Debug.Startup;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

/// <summary>Lets a developer shift the clock before the game's services read it.</summary>
public sealed class DebugDateTimeOffsetInitializable(INavigation navigation) : StartupStep
{
    protected override async Task Run()
    {
        if (!GameSettings.Current.HasDeveloperScreens) return;
        await navigation.PushSafe<DateTimeOffsetLayoutController>();
        await navigation.WaitHideAndReleaseLazy<DateTimeOffsetLayoutController>();
    }
}
