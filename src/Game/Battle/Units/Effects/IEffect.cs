namespace Skirmish.Battle.Units.Effects;

/// Changes a unit for as long as it is active on it.
public interface IEffect : IActivable;

/// Comes from outside, or with the unit's data.
public interface IBuff : IEffect;

/// Is one of the unit's own skills.
public interface IAbility : IEffect;
