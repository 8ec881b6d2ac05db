/*
 * Picks a quality profile for a screen context and makes it the world's quality. Initialize reads
 * the rules from the config section; SetRenderPipelineAsset then resolves a path through
 * SelectPath and starts Apply to load it. Choose stores a profile name in the preferences, and
 * SelectPath puts that name ahead of the rules.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;

namespace Skirmish.Framework.Quality;

public sealed class QualitySettingsService : IQualitySettingsService, IInitializable
{
    private const string Tag = "QualitySettingsService", Section = "quality_settings", ChoiceKey = "quality";

    private readonly IConfigDataService configDataService;
    private readonly IConditionsService conditionsService;
    private QualitySettingsConfig settings = new();
    private Dictionary<QualityConfigType, QualityConfig> configs = [];
    private AssetHandle<Engine.Rendering.Quality>? currentProfile;

    public QualitySettingsService(IConfigDataService configDataService, IConditionsService conditionsService)
    {
        this.configDataService = configDataService;
        this.conditionsService = conditionsService;
        // DevLog drops messages whose tag is not enabled, so this must precede the first log call.
        DevLog.Tags[Tag] = true;
    }

    public void Initialize()
    {
        try
        {
            settings = configDataService.Get<QualitySettingsConfig>(Section) ?? settings;
            // A duplicate ConfigType makes ToDictionary throw ArgumentException. The settings are
            // already replaced by then, so the loaded common path still applies.
            configs = settings.QualityConfigs.ToDictionary(config => config.ConfigType);
        }
        // An invalid section is not fatal: the common profile is used instead.
        catch (Exception error) when (error is AssetException or ArgumentException)
        {
            Host.Current.Log.Exception(error, Section);
        }
    }

    public void SetRenderPipelineAsset(QualityConfigType configType)
    {
        var path = SelectPath(configType);
        if (string.IsNullOrWhiteSpace(path))
            throw new ArgumentException("QualitySettingsService: Invalid render pipeline path, null or white space");
        DevLog.LogFormat(LogLevel.Log, Tag, "Config type {0} contact with quality path {1}", configType, path);
        // The load is not awaited, so the caller continues while the old quality may still be
        // active.
        Apply(path).Forget();
    }

    public void Choose(Engine.Rendering.Quality profile)
    {
        Host.Current.Preferences.SetString(ChoiceKey, profile.Name);
        Host.Current.World.Quality = profile;
    }

    private string SelectPath(QualityConfigType configType)
    {
        var choice = Host.Current.Preferences.GetString(ChoiceKey);
        // A stored name counts only while a profile of that name exists; otherwise the rules
        // decide.
        if (Engine.Rendering.Quality.All.Any(profile => profile.Name == choice)) return $"Quality/{choice}";
        if (!configs.TryGetValue(configType, out var config)) return settings.CommonUrpQualitySettingsPath;
        // An unreadable condition is null; the JSON converter has logged it.
        var rule = config.Items.FirstOrDefault(item => item?.Condition != null && conditionsService.Check(item.Condition));
        // Only a null falls through to the default. A matching rule with an empty path returns
        // that path, and SetRenderPipelineAsset then throws.
        return rule?.UrpQualitySettingsPath ?? config.DefaultQualitySettingsPath;
    }

    private async Task Apply(string path)
    {
        var profile = await Host.Current.Assets.Load<Engine.Rendering.Quality>(path);
        Host.Current.World.Quality = profile.Value;
        // The previous handle is released only after the world has switched to the new profile, so
        // a profile in use keeps its handle. If the load fails, both stay as they were.
        currentProfile?.Dispose();
        currentProfile = profile;
    }
}
