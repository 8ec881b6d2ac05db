namespace Skirmish.Battle.Map.Levels;

/// <summary>The names are the ids that level files use.</summary>
public enum BridgeType { Bridge }

/// <inheritdoc cref="BridgeType"/>
public enum MineType { Mine, SeaMine }
