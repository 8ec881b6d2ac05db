namespace Skirmish.Publisher.Analytics;

/// <summary>The save that the player chose in a cloud conflict.</summary>
public enum CloudResult { Local, Server }
