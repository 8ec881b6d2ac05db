namespace Skirmish.Battle.Units.Effects;

/// <summary>An effect applied from outside or by the unit's configuration.</summary>
public interface IBuff : IEffect;
