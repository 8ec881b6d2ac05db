/*
 * Checks the loaded configuration for content errors and returns them as readable lines.
 * FindAllErrors joins four passes: a strict read of each section, a strict read of the asset files
 * named in ContentRules, a search for ids that match no target, and a search for repeated ids.
 * Sections are the string fields of the configuration object, each holding JSON text that is
 * parsed again whenever a pass needs it. The strict reads gather both thrown JSON errors and log
 * entries, so Host.Current must be running.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Serialization;
using Skirmish.Offers.Shops;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;

namespace Skirmish.Game.Tests.Publisher;

/// <summary>Applies <see cref="ContentRules"/> to the loaded configuration.</summary>
internal static class ContentValidator
{
    /// <summary>
    /// Only string fields count as sections, because those hold JSON documents; fields of other
    /// types, such as the integer count_coins_per_building, are left out.
    /// </summary>
    public static IEnumerable<string> SectionNames => typeof(TarnWrapperGameConfig).GetFields()
        .Where(member => member.FieldType == typeof(string)).Select(member => member.Name);

    public static JToken Section(string name) =>
        JToken.Parse((string)FieldOf(name).GetValue(TarnWrapper.ConfigManager.GetConfig())!);

    /// <summary>
    /// Writes into the configuration object that is in use, so a later Section call sees the new
    /// text as long as GetConfig hands out the same object.
    /// </summary>
    public static void Replace(string name, JToken json) =>
        FieldOf(name).SetValue(TarnWrapper.ConfigManager.GetConfig(), json.ToString(Formatting.None));

    /// <summary>
    /// Values are compared as text, so a number 5 and a string "5" count as the same id.
    /// </summary>
    public static IEnumerable<string> Values(string section, string path) =>
        Section(section).SelectTokens(path).Select(value => value.ToString());

    /// <summary>
    /// The query is lazy: the checks run while the caller enumerates it, and run again on a second
    /// enumeration.
    /// </summary>
    public static IEnumerable<string> FindAllErrors() =>
        SectionNames.SelectMany(ReadStrictly).Concat(ReadFilesStrictly()).Concat(FindBrokenReferences()).Concat(FindDuplicates());

    /// <summary>
    /// A section without an entry in ContentRules.Sections gets a null type and is then only
    /// checked for being an object or array.
    /// </summary>
    public static IEnumerable<string> ReadStrictly(string name) =>
        ReadStrictly(name, Section(name), ContentRules.Sections.GetValueOrDefault(name));

    private static IEnumerable<string> ReadFilesStrictly() => ContentRules.Files.SelectMany(file =>
        ReadStrictly(file.Key, JToken.Parse(Host.Current.Assets.Get<string>(file.Key)), file.Value));

    /// <summary>Unlike the game, also rejects unknown members and undefined enum values.</summary>
    private static IEnumerable<string> ReadStrictly(string name, JToken json, Type? type)
    {
        var errors = new List<string>();
        // Json.NET uses the first converter in its list that accepts a type, so the
        // picture-checking converters stand ahead of the common ones.
        var settings = ContentJson.CreateSettings(
            [
                new PicturedRewardConverter<IClientReward>(), new PicturedRewardConverter<IReward>(),
                .. CommonConverters.JsonConverters.Converters, .. ShopsServiceFactory.Converters, new DefinedEnumConverter(),
            ]);
        settings.MissingMemberHandling = MissingMemberHandling.Error;
        // The polymorphic converters log an invalid record instead of throwing.
        Host.Current.Log.Written += Collect;
        // The log belongs to the host and outlives this call, so the handler is removed in
        // finally; otherwise entries of later sections would also land in this list.
        try
        {
            if (json is not JContainer) errors.Add("The section is neither an object nor an array.");
            else if (type != null) json.ToObject(type, JsonSerializer.Create(settings));
        }
        catch (JsonException error) { errors.Add(error.Message); }
        finally { Host.Current.Log.Written -= Collect; }
        return errors.Select(error => $"{name}: {error}");

        void Collect(LogEntry entry) => errors.Add(entry.Text);
    }

    private static IEnumerable<string> FindBrokenReferences() =>
        from rule in ContentRules.References
        from section in rule.Section == "*" ? SectionNames : [rule.Section]
        from id in Values(section, rule.Path).Distinct()
        where !rule.Target.Exists(id)
        select $"{section}: '{id}' at {rule.Path} matches no {rule.Target.Name}.";

    /// <summary>
    /// A rule in UniqueIds covers the whole section, so it gets the list path "$", which selects
    /// the root. A rule in UniqueIdsPerList counts within each selected list: the same id in two
    /// lists is accepted, twice in one list is reported.
    /// </summary>
    private static IEnumerable<string> FindDuplicates() =>
        from rule in ContentRules.UniqueIds.Select(rule => (rule.Section, Lists: "$", rule.Path))
            .Concat(ContentRules.UniqueIdsPerList)
        from list in Section(rule.Section).SelectTokens(rule.Lists)
        from id in list.SelectTokens(rule.Path).CountBy(id => id.ToString())
        where id.Value > 1
        select $"{rule.Section}: '{id.Key}' at {list.Path}{rule.Path} is not unique.";

    /// <summary>
    /// The name must match a public field exactly, including case, as GetField returns null
    /// otherwise.
    /// </summary>
    private static FieldInfo FieldOf(string section) => typeof(TarnWrapperGameConfig).GetField(section)!;

    /// <summary>Also rejects a reward that grants nothing or that one of the screens cannot show.</summary>
    private sealed class PicturedRewardConverter<T> : JsonConverterReadStrict<T> where T : class, IReward
    {
        public override T? ReadJson(
            JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
        {
            var reward = base.ReadJson(reader, objectType, existingValue, hasExistingValue, serializer);
            // Problems are logged, not thrown, so reading goes on and one pass can report several
            // rewards; Collect turns each log entry into an error.
            if (ContentRules.FindError(reward) is { } error)
                Host.Current.Log.Warning($"The reward \"{reward!.Key}\" {error}. Path '{reader.Path}'.");
            if (reward is not IClientReward shown) return reward;
            foreach (var place in ContentRules.PlacesWithoutPictureOf(shown))
                Host.Current.Log.Warning($"{place} has no picture for the reward \"{shown.Key}\" \"{shown.Id}\".");
            return reward;
        }
    }

    /// <summary>
    /// Undefined numbers are caught by how they print: if 7 has no name in the enum, it prints as
    /// "7", which parses as an integer and is thrown as an error, while a defined value prints its
    /// name.
    /// </summary>
    private sealed class DefinedEnumConverter : Newtonsoft.Json.Converters.StringEnumConverter
    {
        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            var value = base.ReadJson(reader, objectType, existingValue, serializer);
            // An undefined value, or combination of flags, has no name and prints as a number.
            return value == null || !int.TryParse($"{value}", out _)
                ? value
                : throw new JsonSerializationException($"{value} is no {value.GetType().Name}. Path '{reader.Path}'.");
        }
    }
}
