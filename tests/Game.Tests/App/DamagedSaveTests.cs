using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Ui.Screens;

namespace Skirmish.Game.Tests.App;

public sealed class DamagedSaveTests : MenuJourneyTest
{
    private const string ChunkPrefix = "tarn.storage.";

    private static readonly JsonSerializerSettings keepDatesAsText = new() { DateParseHandling = DateParseHandling.None };

    private static readonly Action<JToken>[] damages =
    [
        token => token.Replace("damaged"), token => token.Replace(-1), token => token.Replace(JValue.CreateNull()),
        token => token.Replace(new JArray(new JObject())), token => token.Replace(new JObject()),
        token => (token as JArray)?.Add(JValue.CreateNull()), token => (token as JArray)?.Add(token.First?.DeepClone() ?? ""),
    ];

    /// <summary>
    /// Each start damages every seventh value of the save, in seven different ways. Together, the starts damage every value once.
    /// </summary>
    [Fact]
    public void No_damaged_value_ends_the_start()
    {
        var save = CreateSave(out var file);
        for (var round = 0; round < damages.Length; round++)
        {
            File.WriteAllText(file, Damage(save, round));
            File.Delete(Path.ChangeExtension(file, "previous.json"));
            using var host = new Host(Program.Options with
            {
                UserFolder = Path.GetDirectoryName(file),
                Start = host =>
                {
                    host.Log.PrintToConsole = false;
                    Program.Options.Start!(host);
                },
            });
            host.Run(() => Frames.Until(
                () => host.Scenes.Find<BaseLayout>() != null || host.Scenes.Find<StartupErrors>() != null), maxFrames: 1200);
            Assert.Null(host.Scenes.Find<StartupErrors>()?.reasonText.Text);
        }
    }

    private JObject CreateSave(out string file)
    {
        StartInMenu(level: 30);
        WinBattle();
        IReward[] rewards =
        [
            new EventCoinsReward(5), new SummonSparkReward(3), new ArenaCoinsReward(3), new KeyReward("rare_chest", 1),
            new KeyReward("epic_chest", 2), new ProfileIconReward { Id = "Skull" },
        ];
        Game.Get<IRewardsService>().Receive(rewards, "test");
        file = Path.Combine(Game.Host.Options.UserFolder!, "preferences.json");
        Quit();
        return JObject.Parse(File.ReadAllText(file));
    }

    private static string Damage(JObject save, int round)
    {
        var damaged = (JObject)save.DeepClone();
        var index = round;
        foreach (var chunk in damaged.Properties().Where(chunk => chunk.Name.StartsWith(ChunkPrefix)))
        {
            var root = JsonConvert.DeserializeObject<JObject>((string)chunk.Value!, keepDatesAsText)!;
            foreach (var token in root["data"]!.SelectTokens("$..*").ToArray())
                if (index++ % damages.Length == 0) damages[index / damages.Length % damages.Length](token);
            chunk.Value = root.ToString(Formatting.None);
        }
        return damaged.ToString();
    }
}
