using Skirmish.AutoBattle;
using Skirmish.Playtest.Duels;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class BattleSceneTests : GameTest
{
    private readonly AutoBattlerManager manager;
    private readonly Duelists units;

    public BattleSceneTests()
    {
        manager = Host.Run(() => Host.Scenes.Load("AutoBattler")).Find<AutoBattlerManager>()!;
        units = Host.Run(() => Task.FromResult(new Duelists()));
    }

    [Fact]
    public void A_paused_battle_shows_its_units_where_they_stand()
    {
        StartBattle();
        Host.Step(200);
        Host.Run(() => { GameTime.Scale = 0; return Task.CompletedTask; });
        var before = manager.Units.All.Select(unit => unit.Transform.Position).ToArray();
        Host.Step(30);
        Assert.Equal(before, manager.Units.All.Select(unit => unit.Transform.Position));
        Assert.All(manager.Units.All, unit => Assert.Equal(Vector3.One, unit.Transform.Scale));
        Assert.All(manager.Units.All, unit => Assert.True(unit.Object.IsActive && float.IsFinite(unit.Transform.Position.X)));
    }

    private void StartBattle()
    {
        Host.Run(() => manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1)));
        foreach (var (place, id) in new[] { "Tank", "Volcano", "Glacier", "Tempest", "Prism" }.Index())
            for (var group = 0; group < 2; group++) manager.Units.Place(group, place, units.Get(id, 5));
        manager.EcsManager.SetAutoUse(0, true);
        Host.Run(() => manager.StartLevel(new AutoBattlerManager.Start()));
    }
}
