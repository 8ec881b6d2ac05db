using Newtonsoft.Json;

namespace Skirmish.Engine.Device;

/// The file behind the preferences. It is replaced whole, so that a kill at any moment leaves the old one or the new one.
/// Only one program at a time has it.
internal sealed class PreferencesFile : IDisposable
{
    private static readonly JsonSerializer json = JsonSerializer.Create(new JsonSerializerSettings
    {
        Formatting = Formatting.Indented,
        DateParseHandling = DateParseHandling.None,
        FloatFormatHandling = FloatFormatHandling.Symbol,
        CheckAdditionalContent = true,
    });

    private readonly string folder, current, previous, next;
    private readonly FileStream? hold;

    /// An error if another program has it.
    public PreferencesFile(string folder)
    {
        this.folder = folder;
        current = Path.Combine(folder, "preferences.json");
        previous = Path.Combine(folder, "preferences.previous.json");
        next = Path.Combine(folder, "preferences.next.json");
        hold = Hold(Path.Combine(folder, "preferences.lock"));
    }

    /// A file that cannot be read is kept aside and reported, and the one before it serves. An error if not even that works.
    public Dictionary<string, object> Read(Action<string> report) => Read(current, report) ?? Read(previous, report) ?? [];

    /// An error leaves the file as it was.
    public void Write(IReadOnlyDictionary<string, object> content)
    {
        Directory.CreateDirectory(folder);
        using (var stream = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            using (var text = new StreamWriter(stream, leaveOpen: true)) json.Serialize(text, content);
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(current)) File.Replace(next, current, previous);
        else File.Move(next, current);
    }

    public void Dispose() => hold?.Dispose();

    private FileStream? Hold(string file)
    {
        // Somebody who is just leaving still needs a moment.
        for (var triesLeft = 100; ; triesLeft--)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            // Where nothing can be written, there is nothing to hold.
            catch (Exception error) when (error is UnauthorizedAccessException || !File.Exists(file)) { return null; }
            catch (IOException) when (triesLeft > 0) { Thread.Sleep(10); }
            catch (IOException) { throw new IOException("It is already running. Two at once would write over each other's progress."); }
        }
    }

    private static Dictionary<string, object>? Read(string file, Action<string> report)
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
