/*
 * Checks the numbers that StatEffects gives for a unit card. One test sends two tank squads toward
 * each other, times movement and damage, and compares the results with the card values of the same
 * parameters; the theory feeds in fixed parameters instead.
 */
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Game.Tests.Battle.Flow;
using Skirmish.Ui.Garage;

namespace Skirmish.Game.Tests.Ui;

public sealed class StatEffectsTests : RunningBattleTest
{
    private static readonly UnitParameters fastTank =
        new(new(false, 0.5f), new(false, 4), new(false, 2), new(false, 3), new(false, 250));

    [Fact]
    public void Card_shows_what_a_battle_measures()
    {
        OpenLevel("""
            A: TankFactory player 40
            E: TankFactory red 40
            A . . . . . . . . . . E
            """);
        var tank = Armies.StartingUnit(UnitType.Tank).Parameters;
        var (squad, enemy) = (Send(Building(0), Building(1)), Send(Building(1), Building(0)));
        var losses = new List<DamageData>();
        // Subscribed before the squads meet, so losses[0] is the first hit.
        enemy.Subscribe<DamageData>(losses.Add);

        var start = squad.Transform.Position;
        Wait(2);
        var hexes = (squad.Transform.Position - start).Length() / Skirmish.Battle.Map.CoreConstants.TILE_WIDTH;
        // Seconds per tile: a squad that covers 4 tiles in 2 seconds gives 0.5.
        Assert.Equal(2 / hexes, StatEffects.Calculate(CardParametersType.MoveSpeed, tank), tolerance: 0.1);

        WaitUntil(() => losses.Count > 0);
        // Loss values are negative, hence the minus sign.
        Assert.Equal(10 * 40f / -losses[0].Value, StatEffects.Calculate(CardParametersType.Damage, tank));

        var firstShot = GameTime.Now;
        WaitUntil(() => losses.Count > 2);
        // Three losses span two intervals, so three hits over 4 seconds would give 2 / 4 = 0.5 a
        // second.
        Assert.Equal(2 / (GameTime.Now - firstShot), StatEffects.Calculate(CardParametersType.AttackSpeed, tank), tolerance: 0.1);
    }

    [Theory]
    [InlineData(CardParametersType.Damage, 20)]
    [InlineData(CardParametersType.Health, 100)]
    public void Better_stats_change_the_effect(CardParametersType stat, float expected) =>
        Assert.Equal(expected, StatEffects.Calculate(stat, fastTank), 0.01f);
}
