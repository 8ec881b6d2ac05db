namespace Skirmish.Battle.Units.Effects;

/// Is one of the unit's own skills.
public interface IAbility : IEffect;
