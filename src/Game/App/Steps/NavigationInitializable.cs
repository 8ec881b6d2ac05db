/*
 * Runs the navigation's own initialization as a logged startup step.
 */
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App.Steps;

public sealed class NavigationInitializable(INavigation navigation) : StartupStep
{
    protected override Task Run() => navigation.Initialize();
}
