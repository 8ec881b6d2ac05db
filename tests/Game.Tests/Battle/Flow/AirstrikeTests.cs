/*
 * Launches the airstrike directly, without a button or a price, and checks whom it hits when its
 * delay has passed. The constructor opens a small map and builds the ability with its own damage,
 * duration and cancellation token. Each test then sends squads, fires without awaiting and steps
 * the game past the impact.
 */
using Skirmish.Battle.Map.Abilities;
using Skirmish.Data.Commanders;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class AirstrikeTests : RunningBattleTest
{
    private readonly CancellationTokenSource battle = new();
    private readonly RocketAbility airstrike;

    public AirstrikeTests()
    {
        // Buildings are indexed by their place in the row, not by their declaration: 0 and 1 are
        // red, 2 is neutral, 3 is the player's.
        OpenLevel("""
            A: TankFactory player 20
            E: TankFactory red 20
            N: TankFactory neutral 50
            E . . . . . E . . . . . N . . . . . A
            """);
        // Fixed numbers make the outcome exact: the hit comes 2 seconds after the launch and takes
        // 20 to 13.
        var data = Host.Assets.Get<AbilityAsset>("Abilities/Rocket.asset").AbilityData with { Damage = 7, AnimationDuration = 2 };
        airstrike = new RocketAbility(data, new AbilityLevelData(Level.UnitsObserver, battle.Token));
    }

    [Fact]
    public void Strike_hits_only_the_enemy_squads_that_were_on_the_map_at_its_launch()
    {
        var own = Send(Building(3), Building(2));
        Assert.False(airstrike.CanUse());
        var marked = Send(Building(0), Building(1));
        Assert.True(airstrike.CanUse());
        airstrike.Use().Forget();
        var late = Send(Building(1), Building(2));
        // Stops just short of the 2 seconds; the next wait crosses them.
        Wait(1.9);
        Assert.Equal(20, marked.Power.Value);
        Wait(0.2);
        Assert.Equal([20, 13, 20], new[] { own, marked, late }.Select(squad => squad.Power.Value));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Squad_that_has_entered_a_building_is_no_target()
    {
        var squad = Send(Building(0), Building(1));
        WaitUntil(() => !squad.CanTakeDamage);
        // The squad is still listed here, so being listed is not enough to make it a target.
        Assert.Contains(squad, Squads);
        Assert.False(airstrike.CanUse());
    }

    [Fact]
    public void Strike_spares_a_marked_squad_that_was_reused()
    {
        var marked = Send(Building(0), Building(1));
        airstrike.Use().Forget();
        Kill(marked);
        Wait(1.5);
        // The pool hands out the same object again, so a strike that remembered just the reference
        // would hit the new squad. The impact falls into the wait after this.
        Assert.Same(marked, Send(Building(0), Building(1)));
        Wait(1);
        Assert.True(marked.IsAlive);
    }

    [Fact]
    public void Strike_is_cancelled_with_its_battle()
    {
        var marked = Send(Building(0), Building(1));
        airstrike.Use().Forget();
        battle.Cancel();
        Wait(3);
        Assert.Equal(20, marked.Power.Value);
    }
}
