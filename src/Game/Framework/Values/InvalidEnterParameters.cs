namespace Skirmish.Framework.Values;

/// Two lists were compared that cannot be orders of the same things.
public sealed class InvalidEnterParameters : Exception;
