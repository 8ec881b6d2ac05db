using Newtonsoft.Json;

namespace Skirmish.Engine.Device;

/// <summary>
/// Small secrets such as log-in tokens, kept in the system's key store, or in a file that only the user can read if there is
/// none. Changes are written on a worker thread.
/// </summary>
public sealed class SecureStore : IDisposable
{
    // In the file, the name of an entry follows. The first entry of a folder has none.
    private const string UsesKeyStore = "system";

    // Stored among the secrets, because the file contains all of them while the key store is unavailable.
    private const string EntryKey = "key_store_entry";

    private readonly string? file;
    private readonly Func<string, IKeyStore?> findKeyStore;
    private readonly Log log;
    private Dictionary<string, string> secrets = [];
    private Task? loading;
    private Task lastWrite = Task.CompletedTask;

    /// <summary>With a null folder the secrets stay in memory only.</summary>
    public SecureStore(string? folder, Log log) : this(folder, log, entry => KeyStores.Find(folder!, entry)) { }

    internal SecureStore(string? folder, Log log, Func<string, IKeyStore?> findKeyStore)
    {
        this.log = log;
        this.findKeyStore = findKeyStore;
        if (folder != null) file = Path.Combine(folder, "secrets");
    }

    public bool IsLoaded => loading is { IsCompletedSuccessfully: true };

    /// <summary>
    /// Must complete before the first <see cref="Get"/>. The system may ask the user for a password and wait for it. After a
    /// failure, the next call tries again.
    /// </summary>
    /// <exception cref="IOException">The secrets exist but cannot be read.</exception>
    public Task Load()
    {
        if (loading is null or { IsFaulted: true }) loading = LoadOnce();
        return loading.ForAwaiter();
    }

    /// <summary>An unknown key is an empty text.</summary>
    public string Get(string key) => secrets.GetValueOrDefault(key, "");

    /// <summary>
    /// Loads the secrets first, because the change is written together with them. An empty text deletes the key.
    /// </summary>
    /// <inheritdoc cref="Load"/>
    public async Task Set(string key, string value)
    {
        await Load();
        if (Get(key) == value) return;
        if (value.Length == 0) secrets.Remove(key);
        else secrets[key] = value;
        QueueWrite();
    }

    /// <summary>
    /// Starts with no secrets after a failed <see cref="Load"/>, unless another call has loaded them since. The unreadable ones are
    /// kept in a copy of the file and in their entry of the key store.
    /// </summary>
    public async Task StartAnew()
    {
        if (IsLoaded) return;
        if (file != null) await Task.Run(() => File.Copy(file, $"{file}.{DateTime.UtcNow:yyyyMMddHHmmssfff}"));
        secrets = new Dictionary<string, string> { [EntryKey] = $"{Guid.NewGuid():N}" };
        loading = Task.CompletedTask;
    }

    /// <summary>Also deletes what <see cref="StartAnew"/> has kept.</summary>
    public void Clear()
    {
        secrets.Clear();
        lastWrite = lastWrite.ContinueWith(_ => log.RunGuarded(DeleteKept), TaskScheduler.Default);
        QueueWrite();
    }

    /// <summary>Waits until all changes are written.</summary>
    public void Dispose() => lastWrite.Wait();

    private async Task LoadOnce()
    {
        if (file != null) secrets = await Task.Run(Read);
    }

    private Dictionary<string, string> Read()
    {
        if (!File.Exists(file)) return [];
        var text = File.ReadAllText(file);
        // A locked store can return an empty text, as if it had no entry, but a stored entry is never empty.
        if (FindEntry(text) is { } entry)
            text = findKeyStore(entry)?.Read() is { Length: > 0 } stored
                ? stored : throw new IOException("The system's key store cannot be read.");
        return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
    }

    private static string? FindEntry(string text) =>
        text.StartsWith(UsesKeyStore, StringComparison.Ordinal) ? text[UsesKeyStore.Length..].Trim() : null;

    private void QueueWrite()
    {
        if (file == null) return;
        var text = JsonConvert.SerializeObject(secrets);
        var entry = Get(EntryKey);
        lastWrite = lastWrite.ContinueWith(_ => Write(text, entry), TaskScheduler.Default);
    }

    private void DeleteKept()
    {
        if (Path.GetDirectoryName(file) is not { } folder || !Directory.Exists(folder)) return;
        foreach (var kept in Directory.GetFiles(folder, "secrets.*", new EnumerationOptions()))
        {
            if (FindEntry(File.ReadAllText(kept)) is { } entry) findKeyStore(entry)?.TryWrite("{}");
            File.Delete(kept);
        }
    }

    private void Write(string text, string entry)
    {
        try
        {
            if (entry.Length == 0 && File.Exists(file)) entry = FindEntry(File.ReadAllText(file)) ?? "";
            if (findKeyStore(entry) is { } keyStore && keyStore.TryWrite(text) && keyStore.Read() == text)
                text = $"{UsesKeyStore} {entry}".Trim();
            WritePrivateFile(text);
        }
        catch (Exception error) { log.Exception(error, "Storing a log-in"); }
    }

    private void WritePrivateFile(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var next = $"{file}.next";
        SafeFile.Delete(next);
        var creation = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) creation.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(next, creation)) writer.Write(text);
        SafeFile.Move(next, file!);
    }
}
