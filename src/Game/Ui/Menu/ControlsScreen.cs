using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>Lists the mouse actions and keys of the game.</summary>
public sealed class ControlsScreen : HelpScreenAbstract;
