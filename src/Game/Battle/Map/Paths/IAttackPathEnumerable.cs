namespace Skirmish.Battle.Map.Paths;

/// Where a squad is to go, and where after that.
public interface IAttackPathEnumerable : IPathFactory
{
    AttackPath Current { get; }
    void Next();
}
