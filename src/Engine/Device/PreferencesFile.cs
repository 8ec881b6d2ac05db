using Newtonsoft.Json;

namespace Skirmish.Engine.Device;

/// The file behind the preferences. It is replaced whole, so that a kill at any moment leaves the old one or the new one.
/// Several programs may write to it: each brings in its own changes.
internal sealed class PreferencesFile(string folder, Action<string> report)
{
    private static readonly JsonSerializer json = JsonSerializer.Create(new JsonSerializerSettings
    {
        Formatting = Formatting.Indented,
        DateParseHandling = DateParseHandling.None,
        FloatFormatHandling = FloatFormatHandling.Symbol,
        CheckAdditionalContent = true,
    });

    private readonly string current = Path.Combine(folder, "preferences.json");
    private readonly string previous = Path.Combine(folder, "preferences.previous.json");
    private readonly string next = Path.Combine(folder, "preferences.next.json");
    private readonly string turns = Path.Combine(folder, "preferences.lock");
    private readonly byte[] signature = Guid.NewGuid().ToByteArray();
    private Dictionary<string, object> content = [];

    public Dictionary<string, object> Read()
    {
        if (!Directory.Exists(folder)) return [];
        FileStream? turn = null;
        // Where no turn can be had, nobody writes either.
        try { turn = TakeTurn(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        try { content = Read(current) ?? Read(previous) ?? []; }
        catch (Exception error) { report($"Saved progress cannot be read: {error.Message}"); }
        finally { turn?.Dispose(); }
        return new Dictionary<string, object>(content);
    }

    /// Nothing in place of a value deletes it. An error leaves the file as it was.
    public void Write(IReadOnlyDictionary<string, object?> changes)
    {
        Directory.CreateDirectory(folder);
        using var turn = TakeTurn();
        if (!IsSignedByUs(turn))
        {
            content = Read(current) ?? content;
            turn.Position = 0;
            turn.Write(signature);
            turn.Flush();
        }
        foreach (var (key, value) in changes)
        {
            if (value == null) content.Remove(key);
            else content[key] = value;
        }
        using (var stream = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            using (var text = new StreamWriter(stream, leaveOpen: true)) json.Serialize(text, content);
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(current)) File.Replace(next, current, previous);
        else File.Move(next, current);
    }

    private FileStream TakeTurn()
    {
        for (var triesLeft = 200; ; triesLeft--)
        {
            try { return new FileStream(turns, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (triesLeft > 0 && File.Exists(turns)) { Thread.Sleep(10); }
        }
    }

    // Whoever writes signs the lock: while the signature is ours, the file holds what we know.
    private bool IsSignedByUs(FileStream turn)
    {
        var last = new byte[signature.Length];
        return turn.ReadAtLeast(last, last.Length, throwOnEndOfStream: false) == last.Length && last.SequenceEqual(signature);
    }

    private Dictionary<string, object>? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            using var text = new JsonTextReader(new StreamReader(file));
            return json.Deserialize<Dictionary<string, object>>(text) ?? throw new InvalidDataException("It is empty.");
        }
        catch (Exception error)
        {
            var aside = Enumerable.Range(1, int.MaxValue).Select(number => Path.ChangeExtension(file, $"unreadable{number}.json"))
                .First(name => !File.Exists(name));
            File.Move(file, aside);
            report($"Saved progress could not be read and was kept as {aside}: {error.Message}");
            return null;
        }
    }
}
