namespace Skirmish.Framework.Values;

/// <summary>Thrown when a shuffled list is compared with a list of a different length.</summary>
public sealed class InvalidEnterParameters : Exception;
