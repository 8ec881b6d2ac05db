/*
 * Turns a name into snake case by marking only capitals that precede a small letter: "URLPath"
 * gives "url_path", but "lastID" gives "lastid".
 */
namespace Skirmish.Storage;

public static class StringExtensions
{
    /// <summary>"StorageSyncMetadata" becomes "storage_sync_metadata".</summary>
    public static string ToSnakeCase(this string text) => string.Concat(text.Select((letter, index) =>
            char.IsUpper(letter) && index + 1 < text.Length && char.IsLower(text[index + 1])
                ? $"_{char.ToLowerInvariant(letter)}"
                : $"{char.ToLowerInvariant(letter)}"))
        .TrimStart('_');
}
