using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Configs;

namespace Skirmish.Publisher.Kit;

/// Reads the configuration from the game's content: a file for each section, and one for the plain values.
internal static class ConfigFiles
{
    public static TarnWrapperGameConfig Read()
    {
        var config = new TarnWrapperGameConfig();
        ContentReader.Read("config/plain_values.json", text => JsonConvert.PopulateObject(text, config));
        foreach (var section in typeof(TarnWrapperGameConfig).GetFields().Where(field => field.FieldType == typeof(string)))
            ContentReader.Read($"config/{section.Name}.json", text =>
            {
                // Whoever needs the section reads it later; a mistake is told now, and the section keeps its default.
                JToken.Parse(text);
                section.SetValue(config, text);
            });
        return config;
    }
}
