namespace Skirmish.Battle.Units.Views;

/// <summary>Names a material property in view data.</summary>
public sealed record MaterialReference(string PropertyName);
