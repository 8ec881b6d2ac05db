/*
 * Checks how a quality profile is chosen from configuration: the first rule whose condition holds
 * wins, then the default of that config type, then the common path. Start builds the service on a
 * fake config source and real condition processors. The outcome is read from the host's current
 * quality and from the last log text.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Quality;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Framework;

public sealed class QualityTests : IDisposable
{
    /// <summary>
    /// An "and" without conditions holds and an "or" without conditions does not, which gives
    /// constants without depending on the device.
    /// </summary>
    private const string Yes = """{"key":"and","conditions":[]}""", No = """{"key":"or","conditions":[]}""";

    private readonly Host host = new(new HostOptions { Assemblies = [typeof(Program).Assembly] });
    private readonly List<string> log = [];

    public QualityTests()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => log.Add(entry.Text);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The and/or processors receive the conditions service itself, as they need it to evaluate
    /// their nested conditions.
    /// </summary>
    private QualitySettingsService Start(string settings)
    {
        var conditions = new ConditionsService();
        conditions.Register(new AndConditionProcessor(conditions));
        conditions.Register(new OrConditionProcessor(conditions));
        CommonConditionsFactory.RegisterDeviceConditions(conditions);
        var service = new QualitySettingsService(new FakeConfigService(settings), conditions);
        service.Initialize();
        return service;
    }

    /// <summary>
    /// Blank patterns and a lone "(" match no processor and must not throw. If both rules fail, the
    /// default, Low, remains.
    /// </summary>
    [Theory]
    [InlineData(No, Yes, "Medium")]
    [InlineData(Yes, Yes, "High")]
    [InlineData(No, No, "Low")]
    [InlineData(No, """{"key":"is_cpu","patterns":["", " ", "(", "NAME"]}""", "Medium")]
    [InlineData("""{"key":"is_cpu","patterns":["", " ", "("]}""", """{"key":"is_ios_version","majorVersion":1}""", "Low")]
    public void First_matching_rule_selects_the_profile(string first, string second, string quality)
    {
        var processor = host.DeviceInfo.CpuName;
        // Picks the longest run of letters in this machine's processor name, so the test works on
        // different machines. It is inserted in upper case, which shows that matching ignores
        // case.
        var name = processor.Split([.. processor.Where(character => !char.IsLetter(character))]).MaxBy(word => word.Length)!;
        var service = Start($$"""
            {"commonUrpQualitySettingsPath":"Quality/High",
            "qualityConfigs":[{"configType":1,"defaultUrpQualitySettingsPath":"Quality/Low",
            "qualitySettingsConfigs":[
                {"condition":{{first}},"urpQualitySettingsPath":"Quality/High"},
                {"condition":{{second.Replace("NAME", name.ToUpperInvariant())}},"urpQualitySettingsPath":"Quality/Medium"}]}]}
            """);
        service.SetRenderPipelineAsset(QualityConfigType.AutoBattlerPreview);
        Assert.Equal(quality, host.World.Quality.Name);
        Assert.Equal(
            $"QualitySettingsService: Config type AutoBattlerPreview contact with quality path Quality/{quality}", log[^1]);
        // Main has no entry in the list, so it gets the common path, High, whatever the rules say.
        service.SetRenderPipelineAsset(QualityConfigType.Main);
        Assert.Equal("High", host.World.Quality.Name);
    }

    [Fact]
    public void Missing_profile_leaves_the_quality_unchanged()
    {
        Start("""{"commonUrpQualitySettingsPath":"Quality/Best"}""").SetRenderPipelineAsset(QualityConfigType.Main);
        // Medium is what the host starts with; the unknown path is just logged.
        Assert.Equal("Medium", host.World.Quality.Name);
        Assert.Contains("Quality/Best", log[^1]);
        // A blank path, unlike an unknown one, is an error for the caller.
        Assert.Throws<ArgumentException>(
            () => Start("""{"commonUrpQualitySettingsPath":" "}""").SetRenderPipelineAsset(QualityConfigType.Main));
    }

    private sealed class FakeConfigService(string text) : IConfigDataService
    {
        /// <summary>
        /// The key is ignored: any request parses the same text, with the converter that conditions
        /// need.
        /// </summary>
        public T? Get<T>(string key) => JsonConvert.DeserializeObject<T>(text, new ConditionConverterRead());
    }
}
