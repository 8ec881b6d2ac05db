namespace Skirmish.Publisher.Analytics;

/// Whose account the player logs in with.
public enum CloudPlatformType { GPGS, GC, FB, Device }
