namespace Skirmish.Battle.Map.Paths;

/// <summary>A single precomputed path.</summary>
public class ReadyPathEnumerable(AttackPath path, Pathfinding pathfinding) : LoopAttackPathEnumerable([path], pathfinding);
