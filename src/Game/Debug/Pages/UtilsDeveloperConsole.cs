/*
 * Adds one button to the developer console that calls the controller's Reload when pressed.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;

namespace Skirmish.Debug.Pages;

public sealed class UtilsDeveloperConsole(RemoteServicesController controller) : IDeveloperConsole
{
    public void Build() => DebugConsole.AddButton("Reload Game", controller.Reload).SetGroup("Utils");
}
