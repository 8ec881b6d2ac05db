using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// <summary>What decides where a squad can walk.</summary>
public readonly record struct AttackerData(Owner Owner, PassableType PassableType);

/// <summary>A squad with its source and target.</summary>
public readonly record struct AttackerWrapper(Building From, Building To, Unit Unit, Owner Owner);
