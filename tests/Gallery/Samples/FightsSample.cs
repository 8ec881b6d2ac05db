/*
 * Stages looping fights in small drawn levels. A template adds a StagedFight with a text drawing
 * and unit ids; once the level is open, a round starts at once and again every 12 seconds. In a
 * round, the listed units leave their buildings for the neighbour in the lane, then the optional
 * OnRound hook makes moves that ids can't express, such as waves, a bonus pickup or an airstrike.
 * The order of buildings in the drawing matters, since ids and lanes are matched to them by index.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Abilities;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Data.Commanders;
using Skirmish.Data.Units;
using Skirmish.Levels;

namespace Skirmish.Gallery.Samples;

/// <summary>Looping combat samples: in each lane, the buildings send squads at each other.</summary>
internal static class FightsSample
{
    /// <summary>
    /// Three lanes of two buildings: indexes 0 and 1 are the top lane, 2 and 3 the middle, 4 and 5
    /// the bottom. Even ones are the player's and odd ones red's, which the unit lists and
    /// StrikeEnemies rely on.
    /// </summary>
    private const string Lanes = """
        A: TankFactory player 5/5
        E: TankFactory red 5/5
        seed: 3

        A . . . . . E
         . . . . . .
        A . . . . . E
         . . . . . .
        A . . . . . E
        """;

    [Template("Fights/Tanks")]
    private static void Tanks(Scene scene) =>
        scene.Has(new StagedFight(Lanes, "Tank", "Badger", "Anvil", "Volcano", "Bastion", "Titan"));

    [Template("Fights/Helicopters")]
    private static void Helicopters(Scene scene) =>
        scene.Has(new StagedFight(Lanes, "Helicopter", "Dragonfly", "Swift", "Tempest", "Comet", "Phoenix"));

    [Template("Fights/Hovercraft")]
    private static void Hovercraft(Scene scene) =>
        scene.Has(new StagedFight(Lanes, "Hovercraft", "Otter", "Breaker", "Glacier", "Maelstrom", "Leviathan"));

    [Template("Fights/Support")]
    private static void Support(Scene scene) =>
        scene.Has(new StagedFight(Lanes, "Buffer", "Beacon", "Prism", "Conductor", "Aurora", "Oracle"));

    /// <summary>
    /// Indexes follow the drawing: A 0, C 1, A 2, F 3, A 4, R 5, B 6, N 7. The nulls keep the
    /// towers from sending squads, and Tank at 6 drives from B to N. N needs no entry, as the list
    /// may be shorter than the row of buildings.
    /// </summary>
    [Template("Fights/Towers")]
    private static void Towers(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 5/5
        C: CannonTower red 20/20
        F: FlakTower red 20/20
        R: RocketTower red 20/20 shot 20
        B: BuffTower player 20/20
        N: TankFactory neutral 5/5

        A . . f . . C
         . . . . . .
        A . . . . . F
         . . . . . .
        A . i . . . R
         . . . . . .
        B . . N . . .
        """, "Badger", null, "Swift", null, "Otter", null, "Tank"));

    [Template("Fights/Bonuses")]
    private static void Bonuses(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 5/5
        E: TankFactory red 5/5
        P: PowerBonus x2
        S: SquadBonus 12
        D: DroneBonus range 3.5

        A . . b . . E
         . P . S . D
        A . . m . . E
        """, "Anvil", null, "Tank"));

    /// <summary>
    /// Without unit ids the round sends nothing by itself, and FetchDrone makes the moves. It takes
    /// the first and last building, so the player's must stay first and red's last.
    /// </summary>
    [Template("Fights/Drone")]
    private static void Drone(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 20/20
        E: TankFactory red 5/5
        D: DroneBonus range 3.5

        A . . . . . . . E
         . . D . . . . .
        """) { OnRound = FetchDrone });

    [Template("Fights/Ramps")]
    private static void Ramps(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 5/5
        N: TankFactory neutral 5/5

        A . - 1 1 - . N
        """, "Tank"));

    /// <summary>
    /// Red's buildings send nothing, as their places in the list are null or past its end; red's
    /// side of the lanes is left to the patrolling bosses.
    /// </summary>
    [Template("Fights/Bosses")]
    private static void Bosses(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 5/5
        E: TankFactory red 5/5
        U: waypoint
        V: waypoint
        W: waypoint
        X: waypoint
        Y: waypoint
        Z: waypoint
        boss: Juggernaut red 200 patrols U V
        boss: Stomper violet 40 patrols W X
        boss: Dreadnought red 200 patrols Y Z

        A . V . . U E
         . . . . . .
        A . X . . W E
         . . . . . .
        A . Z . . Y E
        """, "Tank", null, "Hovercraft", null, "Helicopter"));

    [Template("Fights/Airstrike")]
    private static void Airstrike(Scene scene) => scene.Has(new StagedFight(Lanes) { OnRound = StrikeEnemies });

    /// <summary>
    /// MeetInTheMiddle finds N by its neutral owner, so the drawing needs one. Unit ids wouldn't
    /// suit this layout: with nine buildings, the last has index 8 and no partner at 9.
    /// </summary>
    [Template("Fights/Crowd")]
    private static void Crowd(Scene scene) => scene.Has(new StagedFight("""
        A: TankFactory player 5/5
        E: TankFactory red 5/5
        N: TankFactory neutral 50/50

          A . A . E .
         . . . . . . .
        A . . N . . E
         . . . . . . .
          . A . E . E
        """) { OnRound = MeetInTheMiddle });

    /// <summary>
    /// Sends four waves, a second apart, from the other buildings to the neutral one, passing
    /// Attack 9, 12, 15 and then 18.
    /// </summary>
    private static async Task MeetInTheMiddle(LevelBehaviour level, Pathfinding pathfinding)
    {
        // Looked up once and then compared by reference, so a change of owner between waves
        // neither moves the target nor makes it attack itself.
        var middle = level.Map.Buildings.Values.First(building => building.Owner.Id == "neutral");
        for (var wave = 0; wave < 4; wave++)
        {
            foreach (var home in level.Map.Buildings.Values.Where(building => building != middle))
                home.unitFactory.Attack(9 + wave * 3, home.Owner, new ConcreteAttackPathEnumerable(home, middle, pathfinding));
            await GameTime.Delay(1, level.DestroyToken);
        }
    }

    private static async Task FetchDrone(LevelBehaviour level, Pathfinding pathfinding)
    {
        var (home, enemy) = (level.Map.Buildings.Values.First(), level.Map.Buildings.Values.Last());
        home.Attack(new ConcreteAttackPathEnumerable(home, level.Object.FindInChildren<CollectableBonus>()!, pathfinding));
        // Gives the squad from home a three-second start towards the bonus before the enemy sets
        // out for home.
        await GameTime.Delay(3, level.DestroyToken);
        enemy.Attack(new ConcreteAttackPathEnumerable(enemy, home, pathfinding));
    }

    private static async Task StrikeEnemies(LevelBehaviour level, Pathfinding pathfinding)
    {
        // Chunk(2) cuts the reading order into lanes, with the player's building at 0 and red's at
        // 1. It needs an even number of buildings, or the last chunk has no lane[1].
        foreach (var lane in level.Map.Buildings.Values.Chunk(2))
            lane[1].unitFactory.Attack(14, lane[1].Owner, new ConcreteAttackPathEnumerable(lane[1], lane[0], pathfinding));
        // Lets red's squads get on the road before the rocket is used.
        await GameTime.Delay(1, level.DestroyToken);
        var data = Host.Current.Assets.Get<AbilityAsset>("Abilities/Rocket.asset").AbilityData;
        await new RocketAbility(data, new AbilityLevelData(level.UnitsObserver, level.DestroyToken)).Use();
    }

    /// <summary>
    /// Each building, in reading order, sends the unit with its index to its neighbour in the lane; null sends none.
    /// </summary>
    private sealed class StagedFight(string drawing, params string?[] unitIds) : Component
    {
        /// <summary>
        /// Squads from Send share one power, so a fight differs only by unit and owner.
        /// </summary>
        private const int Power = 30, SecondsPerRound = 12;

        private readonly Pathfinding pathfinding = new();

        /// <summary>
        /// Starts after the round's squads are sent and isn't awaited, so a hook that ran longer
        /// than SecondsPerRound would overlap with its next run. MeetInTheMiddle spends 4 of the 12
        /// seconds waiting.
        /// </summary>
        public Func<LevelBehaviour, Pathfinding, Task>? OnRound { get; init; }

        protected override void OnStarted() => Open().Forget();

        private async Task Open()
        {
            // With Ai set to null, the moves come from the rounds below.
            var level = await SingleLevel.Open(
                new LevelDrawing("fight", drawing).ToLevel(), Stage.Biome.Value, setup: new SingleLevelSetup { Ai = null });
            // Has to precede the subscription, whose first round runs at once and builds paths
            // with this object.
            pathfinding.SetMap(level.Map);
            var buildings = level.Map.Buildings.Values.ToArray();
            // StartWith gives a first round without a 12-second wait; Select turns the ticks into
            // ints so that both have one type. The subscription ends with the level.
            GameTime.Every(SecondsPerRound).Select(_ => 0).StartWith(0).Subscribe(_ =>
            {
                // i ^ 1 flips the lowest bit and so finds the lane's other building: 0 and 1 swap,
                // as do 2 and 3, or 6 and 7. A non-null id needs both indexes to exist.
                foreach (var (i, id) in unitIds.Index())
                    if (id != null) Send(id, buildings[i], buildings[i ^ 1]);
                OnRound?.Invoke(level, pathfinding).Forget();
            }).UntilDestroyed(level);
        }

        /// <summary>
        /// Creates the squad from its prefab instead of asking the building's factory, which lets
        /// it pass changed ability chances. The owner is read at sending time, so a captured
        /// building sends for its new side.
        /// </summary>
        private void Send(string id, Building from, Building to)
        {
            // The id must be in the units config, or First throws; it also names the prefab, in
            // the folder of its unit type.
            var data = Host.Current.Assets.Get<UnitsWrapper>("config/units").Units.First(unit => unit.Id == id);
            var squad = Host.Current.Assets.Instantiate<Unit>($"Units/{data.UnitType}/{id}.prefab");
            squad.Transform.Position = from.Transform.Position;
            squad.Initialize(Power, from.Owner, new ConcreteAttackPathEnumerable(from, to, pathfinding),
                data.StartParameters, WithHighChances(data.AdditionalParameters), $"{data.UnitType}");
        }

        /// <summary>
        /// Raises the chances so that abilities show within a short round. A unit gains no ability
        /// it lacks, because null stays null, and the with expressions make copies, so the loaded
        /// config keeps its own chances.
        /// </summary>
        private static UnitAdditionalParameters WithHighChances(UnitAdditionalParameters abilities) => abilities with
        {
            CriticalStrike = abilities.CriticalStrike is { } critical ? critical with { Chance = 0.8f } : null,
            Dodge = abilities.Dodge is { } dodge ? dodge with { Chance = 0.6f } : null,
            DoubleStrike = abilities.DoubleStrike is { } series ? series with { Chance = 0.8f } : null,
            BurningStrike = abilities.BurningStrike is { } burning ? burning with { Chance = 0.8f } : null,
            FreezingStrike = abilities.FreezingStrike is { } freezing ? freezing with { Chance = 0.8f } : null,
            MultiStrike = abilities.MultiStrike is { } multi ? multi with { Chance = 0.8f } : null,
            ExplosiveStrike = abilities.ExplosiveStrike is { } explosive ? explosive with { Chance = 0.8f } : null,
            Vampirism = abilities.Vampirism is { } vampirism ? vampirism with { VampirismChance = 1 } : null,
        };
    }
}
