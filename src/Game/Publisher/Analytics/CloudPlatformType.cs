namespace Skirmish.Publisher.Analytics;

/// <summary>The sign-in provider of the player's account.</summary>
public enum CloudPlatformType { GPGS, GC, FB, Device }
