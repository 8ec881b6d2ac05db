namespace Skirmish.Data;

/// The main menu is there.
public readonly record struct OpenMainMenuEvent;
