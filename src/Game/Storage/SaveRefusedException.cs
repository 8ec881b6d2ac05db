namespace Skirmish.Storage;

/// <summary>
/// The cloud does not accept a save: it contains a newer one than the uploading game knows, or this one is invalid or too large.
/// </summary>
public sealed class SaveRefusedException(string message, Exception? innerException = null) : Exception(message, innerException);
