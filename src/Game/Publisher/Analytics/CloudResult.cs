namespace Skirmish.Publisher.Analytics;

/// Which progress the player chose to go on with.
public enum CloudResult { Local, Server }
