namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Has no behaviour; <see cref="StunBuffView"/> shows the stun.</summary>
public sealed class StunnedView : Component;
