using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Skirmish.Engine.Device;

namespace Skirmish.Economy.InApp.TestStore;

[JsonConverter(typeof(StringEnumConverter))]
public enum ReceiptState { Deferred, Paid, Finished }

public sealed record Receipt(string ProductId, string TransactionId)
{
    public ReceiptState State { get; set; }
}

/// <summary>
/// The test store's receipts. They are kept apart from the player's progress, so that purchases can be restored after a reset.
/// </summary>
public sealed class ReceiptFile
{
    public const string FileName = "test_store_receipts.json";

    private readonly string? path = Host.Current.Options.UserFolder is { } folder ? Path.Combine(folder, FileName) : null;
    private Task lastWrite = Task.CompletedTask;

    // The process would end a write that is still running.
    public ReceiptFile() => Host.Current.Closing += () => Task.WaitAny(lastWrite);

    public List<Receipt> Receipts { get; private set; } = [];

    /// <summary>A damaged file is renamed and counts as empty.</summary>
    /// <exception cref="IOException">The file exists but cannot be opened.</exception>
    public void Load()
    {
        if (!File.Exists(path)) return;

        try
        {
            var receipts = JsonConvert.DeserializeObject<Receipt?[]>(File.ReadAllText(path));
            Receipts = [.. receipts?.OfType<Receipt>() ?? throw new JsonException("The file is empty.")];
        }
        catch (JsonException error)
        {
            Host.Current.Log.Exception(error, $"\"{FileName}\" cannot be read");
            File.Move(path, path + ".damaged", overwrite: true);
            Host.Current.Preferences.ReportError(
                $"The list of your purchases could not be read. The damaged copy is kept as \"{FileName}.damaged\".");
        }
    }

    /// <summary>
    /// Writes the receipts after the player's progress has reached the disk. Otherwise a crash could leave a paid receipt without
    /// its transaction, or a finished one without its goods. Returns false if either write failed.
    /// </summary>
    public async Task<bool> Save()
    {
        if (path == null) return true;

        var json = JsonConvert.SerializeObject(Receipts, Formatting.Indented);
        if (!await Host.Current.Preferences.Commit()) return false;

        try
        {
            await (lastWrite = lastWrite.ContinueWith(_ => SafeFile.Write(path, text => text.Write(json)), TaskScheduler.Default));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Host.Current.Log.Exception(error, $"\"{FileName}\" cannot be written");
            return false;
        }
    }
}
