namespace Skirmish.Battle.Units.Power;

public interface IPower
{
    Transform Transform { get; }
    IReadOnlyReactiveProperty<int> Power { get; }
}
