namespace Skirmish.Battle.Map.Paths;

/// <summary>The sequence of paths that a squad follows.</summary>
public interface IAttackPathEnumerable : IPathFactory
{
    AttackPath Current { get; }
    void Next();
}
