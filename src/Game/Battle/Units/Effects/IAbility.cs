namespace Skirmish.Battle.Units.Effects;

/// <summary>An effect that is one of the unit's own skills.</summary>
public interface IAbility : IEffect;
