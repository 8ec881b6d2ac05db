using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;

namespace Skirmish.Debug.Pages;

public sealed class UtilsDeveloperConsole : IDeveloperConsole
{
    public void Build() => DebugConsole.AddButton("Reload Game", () => Host.Current.Restart()).SetGroup("Utils");
}
