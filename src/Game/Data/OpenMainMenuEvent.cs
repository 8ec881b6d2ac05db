namespace Skirmish.Data;

/// <summary>Published when the main menu has opened.</summary>
public readonly record struct OpenMainMenuEvent;
