namespace Skirmish.AutoBattle.Views;

/// <summary>An object that is shown on a unit for as long as the unit has a state.</summary>
public class StatusEffectView : Component;

public sealed class ProtectionShieldView : StatusEffectView;
