namespace Skirmish.AutoBattle.Preview;

/// <summary>Where the models of a squad of this size stand in a camp: x, and z towards the viewer.</summary>
public sealed record PreviewOrderConfig(int UnitsCount, params Vector2[] PreviewContainers);
