namespace Skirmish.Engine.Assets;

/// Something that was asked for by key cannot be had; the message names the key and says why.
public sealed class AssetException(string message, Exception? cause = null) : Exception(message, cause);
