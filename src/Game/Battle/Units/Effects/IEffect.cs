namespace Skirmish.Battle.Units.Effects;

/// Changes a unit for as long as it is active on it.
public interface IEffect : IActivable;
