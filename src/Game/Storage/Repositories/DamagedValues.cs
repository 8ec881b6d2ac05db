using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage.Repositories;

/// <summary>
/// An unreadable value of the saved progress is replaced by the one from the backup file, or else counts as missing. The readable
/// values around it stay, the damaged record is kept for manual recovery, and the player is told.
/// </summary>
internal static class DamagedValues
{
    /// <param name="damaged">The parts of the value that could not be read. The result lacks them.</param>
    public static T? Read<T>(this JsonSerializer serializer, JToken value, out List<JToken> damaged)
    {
        var found = damaged = [];
        serializer.Error += Skip;
        try { return value.ToObject(typeof(T), serializer) is T result ? result : default; }
        finally { serializer.Error -= Skip; }

        void Skip(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs args)
        {
            // A converter reads a polymorphic record from a copy, whose paths start anew, and handles its errors itself.
            var path = args.ErrorContext.Path;
            if (!path.StartsWith(value.Path, StringComparison.Ordinal) || value.Root.SelectToken(path) is not { } token) return;
            Host.Current.Log.Exception(args.ErrorContext.Error, $"The saved value \"{path}\" cannot be read");
            if (!found.Contains(token)) found.Add(token);
            args.ErrorContext.Handled = true;
        }
    }

    /// <param name="chunk">The id of the storage chunk.</param>
    public static void Repair(string chunk, JObject data, List<JToken> damaged)
    {
        var name = LocalStorageProvider.DefaultPrefix + chunk;
        var copyName = LocalStorageProvider.SetAside(name, $$"""{"data":{{data.ToString(Formatting.None)}}}""");
        Host.Current.Preferences.ReportError(
            $"A part of your progress was damaged. The damaged copy is kept as \"{copyName}\".");

        var backup = ReadBackup(name);
        // From the last one, because removing an element changes the paths of those after it.
        foreach (var token in Enumerable.Reverse(damaged))
        {
            if (backup?.SelectToken(token.Path) is { } intact && !JToken.DeepEquals(intact, token)) token.Replace(intact);
            else (token.Parent as JProperty ?? token).Remove();
        }
    }

    private static JToken? ReadBackup(string name)
    {
        var text = Host.Current.Preferences.GetBackupString(name) ?? "";
        var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
        try { return JsonConvert.DeserializeObject<JObject>(text, settings)?["data"]; }
        catch (JsonException) { return null; }
    }
}
