namespace Skirmish.Data.Battles;

/// <summary>A factory gains power over time; a shooting tower does not.</summary>
public enum BuildingType { Factory, Shooting }
