namespace Skirmish.Battle.Units.Effects;

/// Comes from outside, or with the unit's data.
public interface IBuff : IEffect;
