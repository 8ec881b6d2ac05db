using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Units.Movement;

public readonly record struct MovementData(
    float StartSpeed, float StartRotateSpeed, IAttackPathEnumerable PathFactory, Accelerator? Accelerator = null);
