/*
 * Runs the publisher SDK layer in a real host against a temporary folder, covering configuration,
 * remote values, translations, analytics, downloads and reachability. A test usually writes its
 * files first, calls Start, and calls WaitForSdk when initialization needs further frames, then
 * inspects the managers on TarnWrapper. Remote replies come from a local StubServer whose address
 * is written to settings.json. Log texts are collected in a shared list, so tests can check
 * exactly which problems were reported. Restarts dispose the host and call Start again on the same
 * folder, which is how saved state is checked.
 */
using System.Net;
using System.Net.Sockets;
using Newtonsoft.Json.Linq;
using Skirmish.Publisher;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;
using Skirmish.Publisher.Mocks;
using Skirmish.Publisher.Tools;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Publisher;

public sealed class PublisherSdkTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Filled by the handler that Start attaches and not cleared by a restart, so it holds the
    /// lines of all hosts a test has started.
    /// </summary>
    private readonly List<string> logLines = [];
    private Host? host;

    public void Dispose()
    {
        // The host goes first so that it no longer uses the folder when that is deleted. It is
        // null in tests that never start one.
        host?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Invalid_content_is_logged_with_file_and_line_and_the_sdk_initializes()
    {
        Write("config/plain_values.json", """{"count_coins_per_building": 12, "show_all_offers": "maybe"}""");
        // The colon after "refreshes" is missing on the third line, which is the line number the
        // log entry must name.
        Write("config/arena.json", "{\n  \"attempts\": 5,\n  \"refreshes\" 3\n}");
        Write("config/vip.json", """ {"days": 7} """);
        Start();
        Assert.True(TarnWrapper.IsInitialized);
        // Sorted, so the check does not depend on the order in which the files are read.
        Assert.Collection(logLines.Order(),
            line => Assert.Matches("config/arena.json: .* line 3", line),
            line => Assert.Matches("config/plain_values.json: .* line 1", line));

        var configs = new ConfigServiceFactory().Create();
        // One bad value does not discard its file: the 12 beside the invalid "maybe" is still
        // used. A file that cannot be parsed, like arena.json, leaves its section as "{}".
        Assert.Equal(12, configs.Get<int>("count_coins_per_building"));
        Assert.Equal("{}", configs.Get<string>("arena"));
        // Asking for a string returns the file's text unchanged, spaces included, while asking for
        // another type parses it.
        Assert.Equal(""" {"days": 7} """, configs.Get<string>("vip"));
        Assert.Equal(7, configs.Get<Dictionary<string, int>>("vip")!["days"]);
        // A section without a file reads as an empty array here. Names are case-sensitive, so
        // "Vip" finds nothing.
        Assert.Empty(configs.Get<JArray>("activities_config")!);
        Assert.Null(configs.Get<string>("Vip"));
        Assert.Throws<InvalidCastException>(() => configs.Get<string>("show_all_offers"));
    }

    [Fact]
    public void Config_version_overrides_the_default_and_persists_for_debug_users_only()
    {
        Write("settings.json", """{"IsDebugUser": true}""");
        Write("config/plain_values.json", """{"count_coins_per_building": 12, "show_inter_after_level": 8}""");
        Write("config_versions/rich/plain_values.json", """{"count_coins_per_building": 99}""");
        Start();
        var configs = TarnWrapper.ConfigManager;
        Assert.Equal(["default", "rich"], configs.GetConfigVersions());
        // Version names are case-sensitive too: "Rich" is not the listed "rich".
        Assert.Throws<InvalidDataException>(() => configs.SetConfigVersion("Rich"));
        configs.SetConfigVersion("rich");
        // A version is laid over the default: 99 comes from rich, while 8 is kept from the default
        // file because rich does not set it.
        Assert.Equal((99, 8), (configs.GetConfig().count_coins_per_building, configs.GetConfig().show_inter_after_level));
        Assert.Equal(99, CoinsAfterRestart());

        // Without the debug flag the stored choice of "rich" has no effect, so the coins fall back
        // from 99 to 12.
        Write("settings.json", "{}");
        Assert.Equal(12, CoinsAfterRestart());

        int CoinsAfterRestart()
        {
            // The old host is closed before Start replaces the field, so the new one has to read
            // the chosen version back from the folder.
            host!.Dispose();
            Start();
            return TarnWrapper.ConfigManager.GetConfig().count_coins_per_building;
        }
    }

    [Fact]
    public void Remote_values_override_the_content_and_invalid_ones_are_logged()
    {
        // Each value takes its own path: 77 replaces 12, "maybe" is no boolean and is logged, vip
        // arrives as JSON inside a string, "{" is broken JSON and is logged, and null counts as
        // not sent.
        using var server = new StubServer(_ => (200, """
            {
              "runtime": {"timestamp": 1, "segment": 3},
              "game_settings": {
                "count_coins_per_building": 77, "show_all_offers": "maybe", "vip": "{\"days\": 9}", "arena": "{", "levels": null
              }
            }
            """));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}"}""");
        Write("config/plain_values.json", """{"count_coins_per_building": 12, "show_inter_after_level": 8}""");
        Write("config/arena.json", """{"attempts": 5}""");
        Start();
        // The reply needs further frames, so right after Start the SDK is available but not yet
        // initialized.
        Assert.Equal((true, false), (TarnWrapper.IsAvailable, TarnWrapper.IsInitialized));
        WaitForSdk();

        var config = TarnWrapper.ConfigManager.GetConfig();
        Assert.Equal((77, 8, false), (config.count_coins_per_building, config.show_inter_after_level, config.show_all_offers));
        // vip is the remote text, arena keeps the content file because the remote text was
        // invalid, and levels stays "{}" without a log line.
        Assert.Equal(("""{"days": 9}""", """{"attempts": 5}""", "{}"), (config.vip, config.arena, config.levels));
        // The segment from the reply's runtime part, here 3, becomes the last part of the version.
        Assert.EndsWith(".3", TarnWrapper.ConfigManager.GetConfigVersion());
        Assert.Collection(logLines,
            line => Assert.StartsWith("show_all_offers in the remote configuration", line),
            line => Assert.StartsWith("arena in the remote configuration", line));
    }

    /// <summary>
    /// Twenty nines exceed the 64-bit range. In a setting this costs only that value; in the
    /// runtime part the whole reply is rejected, as the different log texts show.
    /// </summary>
    [Theory]
    [InlineData("""{"game_settings": {"count_coins_per_building": 99999999999999999999}}""", "count_coins_per_building in")]
    [InlineData("""{"runtime": {"timestamp": 5, "segment": 99999999999999999999}}""", "The configuration service sent no")]
    public void Remote_number_that_is_too_large_does_not_stop_the_start(string json, string expectedLog)
    {
        using var server = new StubServer(_ => (200, json));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}"}""");
        Start();
        WaitForSdk();
        Assert.StartsWith(expectedLog, Assert.Single(logLines));
    }

    [Fact]
    public void Debug_user_can_select_a_remote_version()
    {
        // Replies go by request number: the configuration at the start, the list of versions, an
        // empty reply, and at last the configuration with 2 coins that the test waits for.
        using var server = new StubServer(request => (200, request switch
        {
            1 => """{"game_settings": {"count_coins_per_building": 1}}""",
            2 => """{"versions": [{"version": "1.2.0", "enabled": 1}, {"version": "1.3.0"}]}""",
            3 => "",
            _ => """{"game_settings": {"count_coins_per_building": 2}}""",
        }));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}", "isDebugUser": true}""");
        Write("config_versions/rich/plain_values.json", """{"count_coins_per_building": 99}""");
        Start();
        WaitForSdk();
        var configs = TarnWrapper.ConfigManager;
        // Local versions come before remote ones, and 1.3.0 is listed although its entry has no
        // "enabled" member.
        Assert.Equal(["default", "rich", "1.2.0", "1.3.0"], configs.GetConfigVersions());
        configs.SetConfigVersion("rich");
        Assert.Equal(99, configs.GetConfig().count_coins_per_building);
        configs.SetConfigVersion("1.3.0");
        // A remote version is fetched over several frames, unlike the local "rich", whose 99 can
        // be read straight after the call.
        host!.Run(() => Frames.Until(() => configs.GetConfig().count_coins_per_building == 2));
        Assert.Equal(4, server.Requests);
        Assert.Empty(logLines);
    }

    /// <summary>
    /// The cases are an error status with valid JSON, text that is not JSON, an empty body, and
    /// JSON whose game_settings is an array instead of an object. Each must leave one log line and
    /// a version ending in .0.
    /// </summary>
    [Theory]
    [InlineData(500, "{}")]
    [InlineData(200, "<html>")]
    [InlineData(200, "")]
    [InlineData(200, """{"game_settings": [1]}""")]
    public void Content_stays_in_use_if_the_configuration_service_fails(int status, string text)
    {
        using var server = new StubServer(_ => (status, text));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}"}""");
        Write("config/plain_values.json", """{"count_coins_per_building": 12}""");
        Start();
        WaitForSdk();
        Assert.Equal(12, TarnWrapper.ConfigManager.GetConfig().count_coins_per_building);
        Assert.EndsWith(".0", TarnWrapper.ConfigManager.GetConfigVersion());
        Assert.StartsWith("The configuration service ", Assert.Single(logLines));
    }

    /// <summary>
    /// Each entry is one start of the game, with the coins expected after it. Errors, unusable
    /// values and replies without game_settings keep the 77; only a valid game_settings without the
    /// key brings back the content's 12. The last failure still gives 12, which shows that the
    /// withdrawal was stored as well.
    /// </summary>
    [Fact]
    public void Last_remote_value_stays_in_use_until_the_service_withdraws_it()
    {
        (int Status, string Text, int Coins)[] replies =
        [
            (200, """{"game_settings": {"count_coins_per_building": 77}}""", 77),
            (500, "", 77),
            (200, """{"game_settings": {"count_coins_per_building": "many"}}""", 77),
            (200, """{"message": "This service is busy."}""", 77),
            (200, "<html>", 77),
            (200, """{"game_settings": {}}""", 12),
            (500, "", 12),
        ];
        // Requests are numbered from 1, hence the subtraction. The table only stays in step if
        // every start sends exactly one request.
        using var server = new StubServer(request => (replies[request - 1].Status, replies[request - 1].Text));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}"}""");
        Write("config/plain_values.json", """{"count_coins_per_building": 12}""");
        Assert.All(replies, reply =>
        {
            // Null on the first pass, when no host has been started yet.
            host?.Dispose();
            Start();
            WaitForSdk();
            Assert.Equal(reply.Coins, TarnWrapper.ConfigManager.GetConfig().count_coins_per_building);
            // Writes the cache before the next pass disposes the host, so that the next start can
            // find the last accepted value.
            ConfigCache.Write();
        });
    }

    [Fact]
    public void Mocks_read_the_service_without_the_sdk_and_fall_back_to_the_content()
    {
        // Only the first request succeeds; it serves the configuration mock. The later ones get
        // status 500, which forces the localization mock to use its content file.
        using var server = new StubServer(request => (request == 1 ? 200 : 500, """
            {"runtime": {"segment": 3}, "game_settings": {"count_coins_per_building": 77}}
            """));
        Write("settings.json", $$"""{"configUrl": "{{server.Address}}"}""");
        // Built directly instead of through Start, because TarnWrapper.Initialize must not run
        // here.
        host = new Host(new HostOptions { ContentFolder = folder, UserFolder = folder });
        var remote = new ConfigProviderMockHalvor();
        Assert.Equal(77, remote.GetConfig().count_coins_per_building);
        Assert.EndsWith(".3", remote.GetConfigVersion());
        Assert.Throws<InvalidDataException>(() => remote.SetConfigVersion("2"));

        // With the service failing and no file yet, the constructor has nothing to read and
        // throws. Once the file is written, the same call succeeds.
        Assert.Throws<InvalidDataException>(() => new LocalizationProviderMockHalvor());
        Write($"halvor_qelvart_{Halvor.runtimeInfo.version}.json",
            """{"game_messages": [{"code": "hello", "en": "Hi {1}", "ru": "Привет {1}"}, {"code": "bye", "en": "Bye"}]}""");
        var texts = new LocalizationProviderMockHalvor();
        texts.OverrideSystemLanguage(SystemLanguage.Russian);
        // The file has columns for English and Russian only, so Greek is refused.
        Assert.Throws<ArgumentException>(() => texts.OverrideSystemLanguage(SystemLanguage.Greek));
        // Placeholders count from {1}, so "Ann" fills the first. "bye" has no Russian text and
        // falls back to English, and an unknown key is returned as it is.
        Assert.Equal(("Привет Ann", "Bye", "none"),
            (texts.GetLocalizedString("hello", "Ann"), texts.GetLocalizedString("bye"), texts.GetLocalizedString("none")));
    }

    [Fact]
    public void Faulty_placeholder_in_a_translation_is_logged_and_shown()
    {
        // The placeholder holds the letter O, not a digit, so it cannot be filled.
        Write("texts/de/menu.json", """{"level": "STUFE {O}"}""");
        Start();
        WaitForSdk();
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.German);
        // Formatted twice to show that the faulty text is returned each time but logged only once.
        for (var i = 0; i < 2; i++) Assert.Equal("STUFE {O}", TarnWrapper.LocalizationManager.Format("level", 3));
        Assert.Contains("STUFE {O}", Assert.Single(logLines));
    }

    [Fact]
    public void Simplified_Chinese_texts_also_serve_systems_that_report_the_country()
    {
        Write("texts/zh-hans/menu.json", """{"level": "关卡"}""");
        Start();
        WaitForSdk();
        // "zh-CN" maps to Chinese rather than ChineseSimplified, yet the texts in the zh-hans
        // folder must still be found.
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguageExtensions.FromCultureName("zh-CN"));
        Assert.Equal("关卡", TarnWrapper.LocalizationManager.GetLocalizedString("level"));
    }

    /// <summary>
    /// The script decides where it is given, as in zh-Hans-CN. Taiwan implies traditional
    /// characters, a country is otherwise ignored, as in de-AT, and a language without a match
    /// gives Unknown.
    /// </summary>
    [Theory]
    [InlineData("zh-CN", SystemLanguage.Chinese)]
    [InlineData("zh-Hans-CN", SystemLanguage.ChineseSimplified)]
    [InlineData("zh-TW", SystemLanguage.ChineseTraditional)]
    [InlineData("nb-NO", SystemLanguage.Norwegian)]
    [InlineData("de-AT", SystemLanguage.German)]
    [InlineData("sw-KE", SystemLanguage.Unknown)]
    public void Device_culture_maps_to_its_language(string culture, SystemLanguage expected) =>
        Assert.Equal(expected, SystemLanguageExtensions.FromCultureName(culture));

    [Fact]
    public void Blocking_download_reports_a_failure_through_its_result()
    {
        Start();
        // Port 0 lets the system choose a free port. Stopping the listener frees it again, so a
        // connection to that address is refused.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var closedPort = $"http://{listener.LocalEndpoint}/";
        listener.Stop();
        Assert.All([closedPort, "config/without-a-host"], url =>
        {
            Assert.False(WebRequestExtensions.TryDownloadData(url, attempts: 2, out _, out var error));
            Assert.NotEmpty(error);
        });
    }

    [Fact]
    public void Language_override_applies_immediately_and_persists()
    {
        Write("texts/en/all.json", """{"hello": "Hello {1}, {2}!", "bye": "Bye"}""");
        // The name ends in ~, so this file must be ignored; if it were read, "bye" could come out
        // as the older text.
        Write("texts/en/all.json~", """{"bye": "The text before the last edit"}""");
        Write("texts/ja/some.json", """{"hello": "{1}{2}、こんにちは", "bye": ""}""");
        Start();
        var texts = TarnWrapper.LocalizationManager;
        texts.OverrideSystemLanguage(SystemLanguage.English);
        texts.AddFallbackController(new TextFontsControllerDynamic(host!.Fonts));
        // Only one argument is given, so {2} stays in the text instead of causing an error.
        Assert.Equal("Hello Ann, {2}!", texts.GetLocalizedString("hello", "Ann"));

        texts.OverrideSystemLanguage(SystemLanguage.Japanese);
        Assert.Equal("Annさん、こんにちは", texts.GetLocalizedString("hello", "Ann", "さん"));
        // The Japanese text for "bye" is empty, which counts as missing and falls back to English.
        Assert.Equal("Bye", texts.GetLocalizedString("bye"));
        Assert.Equal("no such key", texts.GetLocalizedString("no such key"));

        host.Dispose();
        Start();
        Assert.Equal(SystemLanguage.Japanese, TarnWrapper.LocalizationManager.GetCurrentLanguage());
    }

    [Fact]
    public void Events_are_written_only_with_tracking_enabled_and_consent()
    {
        Start();
        // Tracking is not enabled yet, so this call must leave no line in events.jsonl.
        TarnWrapper.AnalyticsManager.TrackScreen("before");
        GameSettings.Current = new GameSettings { TrackEvents = true };

        var analytics = TarnWrapper.AnalyticsManager;
        // One call can write two lines: this one gives lives_outcome and lives_loss, and
        // TrackCloudAuth gives nakama_token and crv_auth_nakama.
        analytics.TrackLivesOutcome(3, 3, "arena");
        analytics.TrackLevelFailed(4, "bridge", new() { ["time"] = 30 });
        analytics.TrackCloudSelectProgress(CloudResult.Server, "");
        analytics.TrackCloudAuth(CloudPlatformType.Device, "u1", null);
        // Sent after TrackCloudAuth, so its crv_id is "u1", whereas the earlier progress event
        // still has null. The error member appears only when the text is not empty.
        analytics.TrackCloudSelectProgress(CloudResult.Local, "late");
        TarnWrapper.GdprManager.RevokeGdprConsent();
        analytics.TrackScreen("revoked");
        TarnWrapper.GdprManager.GrantGdprConsent();
        analytics.TrackScreen("granted");

        Assert.Equal(
            [
                Event("lives_outcome", "arena", number: 3),
                Event("lives_loss", ""),
                """trackLevelFailed {"tag":"bridge","level":4,"score":0,"extra1":"{\"time\":30}","number":0,"extra2":""}""",
                Event("crv_select_progress", """{\"result\":\"server\",\"crv_id\":null}"""),
                Event("nakama_token", "u1"),
                Event("crv_auth_nakama", """{\"type\":\"device\",\"crv_id\":\"u1\"}"""),
                Event("crv_select_progress", """{\"result\":\"local\",\"crv_id\":\"u1\",\"error\":\"late\"}"""),
                """trackScreen {"screen":"granted"}""",
            ],
            File.ReadLines(Path.Combine(folder, "events.jsonl")).Select(JObject.Parse)
                .Select(line => $"{line["call"]} {line["values"]!.ToString(Newtonsoft.Json.Formatting.None)}"));

        // Builds the expected line for a TrackEvent call. The number fills both param1 and param2,
        // and extra is pasted into a JSON string, so callers pass its quotes already escaped.
        static string Event(string name, string extra, int number = 0) =>
            $$"""TrackEvent {"eventName":"{{name}}","tag":"","param1":{{number}},"param2":{{number}},"param3":0,"""
            + $$"""
                "extra1":"{{extra}}","extra2":""}
                """;
    }

    [Fact]
    public void Reachability_is_online_unless_the_probe_cannot_connect()
    {
        Start();
        var internet = TarnWrapper.InternetReachabilityManager;
        // Until a check has finished, the state is unchecked and not reachable.
        Assert.Equal((false, NetworkReachability.NotReachable), (internet.IsInternetStatusChecked, internet.NetworkReachability));
        host!.Run(internet.CheckInternetConnection);
        Assert.Equal(NetworkReachability.ReachableViaLocalAreaNetwork, internet.NetworkReachability);

        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // The probe address points to a port that was just closed, so the connection fails; the
        // check still counts as done.
        GameSettings.Current = new GameSettings { ProbeUrl = $"http://{listener.LocalEndpoint}/" };
        listener.Stop();
        host.Run(internet.CheckInternetConnection);
        Assert.Equal((true, NetworkReachability.NotReachable), (internet.IsInternetStatusChecked, internet.NetworkReachability));
    }

    private void Start()
    {
        // Content and user data share one folder, so Write can supply either and saved data
        // survives a restart. The log handler is attached before Initialize, because content
        // errors are already logged during it.
        host = new Host(new HostOptions { ContentFolder = folder, UserFolder = folder });
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => logLines.Add(entry.Text);
        TarnWrapper.Initialize();
    }

    /// <summary>
    /// Runs the host's frames until initialization is complete; a plain wait would not advance the
    /// host that the SDK depends on.
    /// </summary>
    private void WaitForSdk() => host!.Run(() => Frames.Until(() => TarnWrapper.IsInitialized));

    private void Write(string file, string text)
    {
        file = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
