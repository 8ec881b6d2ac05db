namespace Skirmish.Battle.Units.Effects;

/// <summary>Modifies a unit while active.</summary>
public interface IEffect : IActivable;
