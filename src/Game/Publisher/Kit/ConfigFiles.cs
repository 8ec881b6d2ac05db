using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Configs;

namespace Skirmish.Publisher.Kit;

/// <summary>
/// Reads the configuration from the content folder: one file per section and one for the plain values.
/// Each folder in <c>config_versions</c> is an alternative version, whose files override those in <c>config</c>.
/// </summary>
internal static class ConfigFiles
{
    public const string DefaultVersion = "default";

    private const string VersionsFolder = "config_versions";

    public static IEnumerable<string> Versions => Host.Current.Assets.KeysWithLabel(VersionsFolder)
        .Select(key => key.Split('/')).Where(path => path.Length > 2).Select(path => path[1])
        .Order(StringComparer.Ordinal).Prepend(DefaultVersion).Distinct();

    /// <summary>Later sources override earlier ones: the default version, the remote configuration, the given version.</summary>
    public static HalvorGameConfig Read(string version, RemoteConfig? remote)
    {
        var config = new HalvorGameConfig();
        ReadFolder("config", config);
        remote?.ApplyTo(config);
        if (version != DefaultVersion) ReadFolder($"{VersionsFolder}/{version}", config);
        return config;
    }

    private static void ReadFolder(string folder, TarnWrapperGameConfig config)
    {
        ContentReader.Read($"{folder}/plain_values.json", text => JsonConvert.PopulateObject(text, config));
        foreach (var section in typeof(TarnWrapperGameConfig).GetFields().Where(field => field.FieldType == typeof(string)))
            ContentReader.Read($"{folder}/{section.Name}.json", text =>
            {
                // Parsed only to report a syntax error now; the section then keeps its earlier value.
                JToken.Parse(text);
                section.SetValue(config, text);
            });
    }
}
