namespace Skirmish.Battle.Map.Paths;

/// One way that was made up elsewhere, and nothing after it.
public class ReadyPathEnumerable(AttackPath path, Pathfinding pathfinding) : LoopAttackPathEnumerable([path], pathfinding);
