namespace Skirmish.Data.Battles;

/// <summary>One owner's colours of the number on a building and on a squad.</summary>
public sealed record PowerColorsWrapper(
    Color Foreground, Color Background, Color BackgroundUnitPower, Color ForegroundUnitPower);
