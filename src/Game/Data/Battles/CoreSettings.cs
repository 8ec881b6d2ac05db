namespace Skirmish.Data.Battles;

/// <summary>Colours of the swipe line without and with a valid target.</summary>
public sealed record CoreSettings(Color ConnectionWrongColor, Color ConnectionCorrectColor);
