/*
 * Plays a battle pass through three starts of the whole game to show that a remotely extended pass
 * survives a start without a connection. The stub service first fails, then delivers a longer
 * duration, then fails again after the clock has moved. The service field must be set before the
 * first start, because Configure uses it in every start.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Publisher;

public sealed class RemoteConfigJourneyTests : MenuJourneyTest
{
    private StubServer? service;

    private IBattlePass Pass => Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());

    [Fact]
    public void Extended_battle_pass_keeps_its_columns_at_a_start_without_a_connection()
    {
        // The server's handler captures this variable, so assigning a new reply changes what the
        // running server sends.
        var reply = (Status: 500, Text: "");
        using var server = service = new StubServer(_ => reply);
        StartInMenu(level: 18);
        var id = Pass.Id;
        Game.Get<IRewardsService>().Receive(new BattlePassColumnReward(id, "premium"), "test");

        var file = Path.Combine(Program.Options.ContentFolder!, "config", "activities_config.json");
        var activities = JArray.Parse(File.ReadAllText(file));
        // 30 days in seconds, 2,592,000, so the pass is still running after the clock moves on by
        // 20 days.
        activities.First(activity => (string?)activity["id"] == id)["parameters"]![0]!["value"] = 30 * 24 * 3600;
        reply = (200, JsonConvert.SerializeObject(new { game_settings = new { activities_config = activities.ToString() } }));
        Restart();
        reply = (500, "");
        MoveClock(TimeSpan.FromDays(20));
        Restart();

        Assert.Equal(id, Pass.Id);
        Assert.Contains("premium", Pass.GetAvailableColumns());
    }

    private protected override HostOptions Configure(HostOptions options) => options with
    {
        Start = host =>
        {
            // Called before the normal start, so that the game's first configuration request
            // already reaches the stub.
            service!.ServeConfiguration();
            options.Start!(host);
        },
    };
}
