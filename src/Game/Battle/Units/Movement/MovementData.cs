/*
 * Bundles the start values that a movement reads when it is initialized.
 */
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Movement;

public readonly record struct MovementData(
    float StartSpeed, float StartRotateSpeed, IAttackPathEnumerable PathFactory, Accelerator? Accelerator = null);
