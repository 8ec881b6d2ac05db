using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Explains the ability icons that stand above the units.</summary>
public sealed class AbilitiesScreen : HelpScreenAbstract;
