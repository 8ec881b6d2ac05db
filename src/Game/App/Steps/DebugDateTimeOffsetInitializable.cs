using Skirmish.Debug.Startup;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

/// <summary>Lets a developer shift the clock before the game's services read it.</summary>
public sealed class DebugDateTimeOffsetInitializable(INavigation navigation) : StartupStep
{
    public override Task Initialize() => GameSettings.Current.HasDeveloperScreens ? base.Initialize() : Task.CompletedTask;

    protected override async Task Run()
    {
        await navigation.PushSafe<DateTimeOffsetLayoutController>();
        await navigation.WaitHideAndReleaseLazy<DateTimeOffsetLayoutController>();
    }
}
