namespace Skirmish.Engine.Assets;

/// <summary>An asset is missing or cannot be loaded. The message names the key and the reason.</summary>
public sealed class AssetException(string message, Exception? innerException = null) : Exception(message, innerException);
