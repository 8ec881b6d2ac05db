using Newtonsoft.Json;

namespace Skirmish.Engine.Device;

/// <summary>
/// Small secrets such as log-in tokens, kept in the system's key store, or in a file that only the user can read if there is
/// none. Changes are written on a worker thread.
/// </summary>
public sealed class SecureStore : IDisposable
{
    private const string UsesKeyStore = "system";

    private readonly string? file;
    private readonly IKeyStore? keyStore;
    private readonly Log log;
    private Dictionary<string, string> secrets = [];
    private Task? loading;
    private Task lastWrite = Task.CompletedTask;

    /// <summary>With a null folder the secrets stay in memory only.</summary>
    public SecureStore(string? folder, Log log)
    {
        this.log = log;
        if (folder == null) return;
        file = Path.Combine(folder, "secrets");
        keyStore = KeyStores.Find(folder);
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

    public void Clear()
    {
        secrets.Clear();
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
        if (text == UsesKeyStore) text = keyStore?.Read() ?? throw new IOException("The system's key store cannot be read.");
        return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
    }

    private void QueueWrite()
    {
        if (file == null) return;
        var text = JsonConvert.SerializeObject(secrets);
        lastWrite = lastWrite.ContinueWith(_ => Write(text), TaskScheduler.Default);
    }

    private void Write(string text)
    {
        try
        {
            if (keyStore != null && keyStore.TryWrite(text) && keyStore.Read() == text) text = UsesKeyStore;
            WritePrivateFile(text);
        }
        catch (Exception error) { log.Exception(error, "Storing a log-in"); }
    }

    private void WritePrivateFile(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var next = $"{file}.next";
        File.Delete(next);
        var creation = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) creation.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(next, creation)) writer.Write(text);
        File.Move(next, file!, overwrite: true);
    }
}
