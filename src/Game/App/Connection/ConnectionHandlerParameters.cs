using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Conditions;
using Skirmish.Ui.Menu;

namespace Skirmish.App.Connection;

/// <summary>What a change of the internet connection affects.</summary>
/// <param name="onlineLayouts">The screens that need the internet.</param>
public sealed class ConnectionHandlerParameters(params Type[] onlineLayouts)
{
    public ICondition HasInternetConnection { get; } = new HasInternetConnectionCondition();

    /// <summary>Whether the player has to leave the current screen.</summary>
    public ICondition IsCurrentLayout { get; } = new IsCurrentLayoutCondition(onlineLayouts);

    /// <summary>Whether only the tutorials that lead to those screens are affected.</summary>
    public ICondition IsCurrentLayoutSoft { get; } = new IsCurrentLayoutCondition(typeof(MainLayout));

    public IReadOnlyList<string> TutorialsToCancel { get; } =
        [Constants.ManualMetaTutorialsID.ARENA_TUTORIAL, Constants.ManualMetaTutorialsID.AUTO_BATTLER_TUTORIAL];
}
