namespace Skirmish.Data;

/// The colours of a swipe: of one that leads nowhere yet, and of one that would send squads.
public sealed record CoreSettings(Color ConnectionWrongColor, Color ConnectionCorrectColor);
