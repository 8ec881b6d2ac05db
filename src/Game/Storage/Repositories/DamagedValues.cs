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
        var found = damaged = FindLostRecords(value);
        serializer.Error += Skip;
        try { return value.ToObject(typeof(T), serializer) is T result ? result : default; }
        finally { serializer.Error -= Skip; }

        void Skip(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs args)
        {
            var path = args.ErrorContext.Path;
            if (!path.StartsWith(value.Path, StringComparison.Ordinal) || value.Root.SelectToken(path) is not { } token) return;
            Host.Current.Log.Exception(args.ErrorContext.Error, $"The saved value \"{path}\" cannot be read");
            if (!found.Contains(token)) found.Add(token);
            args.ErrorContext.Handled = true;
        }
    }

    /// <summary>
    /// Null is a valid element in a list of ids. In a list of records, the game saves it only in place of those that it could not
    /// read because they belong to a newer version.
    /// </summary>
    public static List<JToken> FindLostRecords(JToken value) => value is not JContainer container ? []
        : [.. container.Descendants().Where(token =>
            token is { Type: JTokenType.Null, Parent: JArray list } && list.Any(element => element is JObject)
            && !SavedGameVersion.IsNewer)];

    /// <param name="chunk">The id of the storage chunk.</param>
    public static void Repair(string chunk, JObject data, List<JToken> damaged)
    {
        var copyName = LocalStorageProvider.SetAside(
            LocalStorageProvider.DefaultPrefix + chunk, $$"""{"data":{{data.ToString(Formatting.None)}}}""");
        var outcome = "was damaged and has been restored from the previous save";
        // From the last one, because removing an element changes the paths of those after it.
        foreach (var token in Enumerable.Reverse(damaged))
        {
            // The record around it has been replaced.
            if (token.Root != data.Root) continue;
            if (FindIntact(chunk, token) is { } intact)
            {
                token.Replace(intact);
                continue;
            }
            (token.Parent as JProperty ?? token).Remove();
            LocalStorageProvider.ForgetUploads();
            outcome = "was damaged";
        }
        Host.Current.Preferences.ReportError(
            $"A part of your progress {outcome}. The damaged copy is kept as \"{copyName}\".");
    }

    /// <summary>Returns the backup's value in the place of a damaged one, or null if there is none or it is the same.</summary>
    public static JToken? FindIntact(string chunk, JToken damaged)
    {
        var found = damaged.AncestorsAndSelf().Reverse().Skip(1).Aggregate(ReadBackup(chunk), FindChild);
        return JToken.DeepEquals(found, damaged) ? null : found;

        JToken? FindChild(JToken? parent, JToken child) => (parent, child) switch
        {
            (JObject record, JProperty property) => record.Property(property.Name),
            (JProperty property, _) => property.Value,
            (JArray list, _) => FindElement(list, child)
                ?? (child == damaged || GetId(child) == null ? FindLost(list, child) : null),
            _ => null,
        };
    }

    private static JToken? ReadBackup(string chunk)
    {
        var text = Host.Current.Preferences.GetBackupString(LocalStorageProvider.DefaultPrefix + chunk) ?? "";
        var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
        try { return JsonConvert.DeserializeObject<JObject>(text, settings)?["data"]; }
        catch (JsonException) { return null; }
    }

    // Records can have another order in the backup.
    private static JToken? FindElement(JArray backup, JToken element)
    {
        var (id, samePlace) = (GetId(element), backup.ElementAtOrDefault(((JArray)element.Parent!).IndexOf(element)));
        return GetId(samePlace) == id ? samePlace : backup.FirstOrDefault(other => id != null && GetId(other) == id);
    }

    /// <summary>Returns the record that the damaged one was, if its id is damaged too.</summary>
    private static JToken? FindLost(JArray backup, JToken element)
    {
        var current = (JArray)element.Parent!;
        var (index, ids) = (current.IndexOf(element), current.Select(GetId).ToHashSet());
        return backup.Count != current.Count ? null
            : backup.Where(other => !ids.Contains(GetId(other))).MinBy(other => Math.Abs(backup.IndexOf(other) - index));
    }

    private static string? GetId(JToken? element) =>
        ((element as JObject)?["id"] ?? (element as JObject)?["key"]) is JValue { Value: string id } ? id : null;
}
