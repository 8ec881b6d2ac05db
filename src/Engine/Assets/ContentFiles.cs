namespace Skirmish.Engine.Assets;

/// <summary>
/// Reads the game's data files. A key is a path relative to the content folder; ".json" may be omitted or written as ".asset".
/// </summary>
internal sealed class ContentFiles(string? folder)
{
    private readonly string? folder = folder == null ? null : Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
    private readonly Dictionary<Type, Func<byte[], object>> readers = new()
    {
        [typeof(string)] = bytes => System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'),
        [typeof(byte[])] = bytes => bytes,
    };

    public IEnumerable<string> Keys =>
        folder == null || !Directory.Exists(folder)
            ? []
            : Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal);

    public bool Contains(string key) => Find(key) != null;

    public void RegisterReader<T>(Func<byte[], T> read) where T : class => readers[typeof(T)] = read;

    /// <summary>Returns the file's content as the given type, or null if the file does not exist.</summary>
    public object? Read(string key, Type type)
    {
        if (Find(key) is not { } file) return null;
        try
        {
            var bytes = File.ReadAllBytes(file);
            if (readers.TryGetValue(type, out var read)) return read(bytes);
            var text = (string)readers[typeof(string)](bytes);
            return ContentJson.Deserialize(key, text, type) ?? throw new AssetException($"\"{key}\" is empty.");
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw new AssetException($"\"{key}\" cannot be read: {error.Message}", error);
        }
    }

    private string? Find(string key)
    {
        if (folder == null || key.Length == 0) return null;
        return new[] { key, key + ".json", Path.ChangeExtension(key, ".json") }.Select(ResolvePath).FirstOrDefault(File.Exists);
    }

    // Returns null for a key that would escape the folder, such as "../x".
    private string? ResolvePath(string key)
    {
        var file = Path.GetFullPath(Path.Combine(folder!, key));
        return file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? file : null;
    }
}
