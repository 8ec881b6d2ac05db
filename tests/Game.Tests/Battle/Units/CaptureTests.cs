/*
 * Plays whole journeys of squads and bosses on small maps drawn as text: leaving a factory,
 * crossing hexes, fighting on the way and capturing a building. A test opens a map first, because
 * the helpers that look up buildings, send squads and create bosses read the shared map and
 * pathfinding fields. It then advances game time with Wait or WaitUntil and checks owners, power
 * and events. Buildings are addressed by their position in the map's collection, which in these
 * drawings puts the factory A of the first row at index 0.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Values;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class CaptureTests : UnitTest
{
    /// <summary>
    /// Null until OpenMap has run, so a test must call that before any helper that takes a building
    /// index.
    /// </summary>
    private MapBehaviour map = null!;
    private readonly Pathfinding pathfinding = new();

    /// <summary>
    /// The squad carries 10. Against 7 enemies it wins with 10 - 7 = 3 left, against 10 the tie
    /// leaves the defender as owner with 0, and at a friendly building it adds up to 7 + 10 = 17.
    /// </summary>
    [Theory]
    [InlineData("red", 7, "player", 3)]
    [InlineData("red", 10, "red", 0)]
    [InlineData("player", 7, "player", 17)]
    public void A_squad_passes_other_buildings_and_hands_its_power_to_its_target(string owner, int power, string winner, int rest)
    {
        OpenMap($"A: HelicopterFactory player 10\nN: TankFactory neutral 1\nT: TankFactory {owner} {power}\n\nA . N . T");
        using var observer = new UnitsObserver([Factory(0)]);

        var unit = Send(0, 2);
        // One unit object carries the factory's whole power, so the factory drops to 0 as soon as
        // the squad leaves.
        Assert.Equal((0, 10, 1), (Building(0).Power.Value, unit.Power.Value, observer.Units.Count()));
        // Once the squad has begun to enter its target it can no longer be hurt. The 99 damage
        // that follows would otherwise wipe out its 10 members and change the result of the
        // capture.
        WaitUntil(() => !unit.CanTakeDamage);
        unit.TakeDamage(new ConcreteDamage(99), unit);
        Assert.Equal(10, unit.Power.Value);
        WaitUntil(() => !observer.Units.Any());

        Assert.Equal((winner, rest), (Building(2).Owner.Id, Building(2).Power.Value));
        // The neutral factory lies on the route but is not the target, so passing it must change
        // neither its owner nor its power.
        Assert.Equal(("neutral", 1), (Building(1).Owner.Id, Building(1).Power.Value));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_squad_reports_the_completed_invasion_unless_it_is_stopped_first(bool isStopped, int expected)
    {
        OpenMap("A: TankFactory player 10\nT: TankFactory neutral 1\n\nA . T");
        var unit = Send(0, 1);
        var completions = 0;
        unit.Subscribe<CompleteInvadeData>(_ => completions++);

        // Stopping has to happen inside the window between the start of the invasion and the
        // squad's deactivation. Only then does the test show that an interrupted invasion ends
        // without a completion event.
        WaitUntil(() => !unit.CanTakeDamage);
        if (isStopped) Factory(0).Stop();
        WaitUntil(() => !unit.IsActive);

        Assert.Equal(expected, completions);
    }

    [Fact]
    public void Squads_of_one_type_share_a_movement_sound_that_plays_while_any_of_them_moves()
    {
        Host.Run(GlobalAudioManager.Initialize);
        // The letter A is drawn twice, which gives two red factories at indices 0 and 2 with the
        // target between them at index 1.
        OpenMap("A: TankFactory red 10\nT: TankFactory neutral 1\n\nA . . . . . . T\n . . . . . . .\nA");
        using var observer = new UnitsObserver([Factory(0), Factory(2)]);
        var (first, second) = (Send(0, 1), Send(2, 1));

        // Each step builds on the state left by the earlier ones. Pausing the first squad keeps
        // the voice because the second still moves, pausing the second silences it, resuming one
        // brings it back, and disposing the observer ends it although a squad is still moving.
        Action[] steps = [() => { }, first.Pause, second.Pause, first.Resume, observer.Dispose];
        Assert.Equal([1, 1, 0, 1, 0], steps.Select(step =>
        {
            step();
            Wait(0.3);
            return Host.Sounds.VoiceCount;
        }));
    }

    [Fact]
    public void The_path_line_leads_from_a_squad_to_its_target_and_ends_with_the_squad()
    {
        OpenMap("A: TankFactory player 10\nT: TankFactory neutral 1\n\nA . . . . T");
        var unit = Send(0, 1);
        var line = unit.Object.FindInChildren<WorldLine>()!;

        Wait(2);
        // Height is set to zero on both sides because the line and the objects need only agree on
        // the ground plane.
        Assert.InRange((line.Points[0] - unit.Transform.Position).SetY(0).Length(), 0, 0.1f);
        Assert.InRange((line.Points[^1] - Building(1).Transform.Position).SetY(0).Length(), 0, 0.1f);
        Assert.Equal(unit.GetComponent<UnitOwnerRenderer>()!.viewData.Data[unit.Owner].PathColor, line.Colors.Evaluate(0));

        // The damage exceeds the squad's 10 members, so the squad dies on the way and its line
        // must lose all its points at once.
        unit.TakeDamage(new ConcreteUnitsDamage(99), unit);
        Assert.Empty(line.Points);
    }

    [Theory]
    [InlineData("Tank", false)]
    [InlineData("Helicopter", true)]
    public void Ground_squads_destroy_a_barricade_on_their_path(string type, bool isIntact)
    {
        OpenMap($"A: {type}Factory player 20\nT: TankFactory neutral 1\n\nA . . . T");
        var barricade = Host.Assets.Instantiate<DamageableObstacle>("Map/Barricade.prefab");
        // Hex (2, 0) lies between the factory at 0 and the target at 4, so a ground squad has to
        // break through the 12 power, while a helicopter passes over and leaves the barricade
        // standing.
        barricade.Initialize(map.Tiles[new Hex(2, 0)], new DamageableObstacleData("Barricade", new Hex(2, 0), 12, 0));

        Send(0, 1);
        // The check waits for the capture, since only then has the squad certainly got past the
        // barricade's hex.
        WaitUntil(() => Building(1).Owner == player);
        Assert.Equal(isIntact, barricade.IsAlive);
    }

    [Fact]
    public void A_pooled_squad_keeps_nothing_from_its_last_spawn()
    {
        OpenMap("A: TankFactory player 10\nT: TankFactory red 50\n\nA . . . . . . . . T");
        var kills = new List<KillData>();
        Factory(0).Subscribe<KillData>(kills.Add);
        var first = Send(0, 1);
        var stun = new StunBuff();
        var speed = first.movement.Speed;
        // The dummy stands in the squad's way so that it is paused by a fight when the effects are
        // added. Its 1000 power keeps it alive for the second squad as well.
        var enemy = Dummy(3, 1000);
        WaitUntil(() => first.IsPaused);
        first.ActivateBuff(stun);
        // Freezing and burning are both set to last 30 seconds, far longer than the squad lives.
        // If the pool did not clear them, they would still slow and hurt the next squad.
        first.TakeDamage(new FreezingDamage(30, 0.5f, 0.5f), enemy);
        first.TakeDamage(new BurningDamage(4, 0.2f, 30), enemy);
        WaitUntil(() => Factory(0).CreatedUnits.Count == 0);

        // This overload takes the power and owner directly, because the factory was emptied by the
        // first squad.
        Factory(0).Attack(8, player, new ConcreteAttackPathEnumerable(Building(0), Building(1), pathfinding));
        var second = Factory(0).CreatedUnits[0];
        // Being the same object is the point of the test: the checks below would prove nothing
        // about reuse if a new unit had been created.
        Assert.Same(first, second);
        Assert.Equal((false, speed, 1), (second.IsPaused, second.movement.Speed, second.Buffs.Count));
        EventLog.Clear();
        WaitUntil(() => EventLog.Count == 2, seconds: 2);
        // Full power of 8 shows that the old fire no longer burns, and the single kill shows that
        // only the first squad's death was reported.
        Assert.Equal((8, 1), (second.Power.Value, kills.Count));
    }

    [Fact]
    public void Returning_a_factory_removes_all_its_squads_from_the_scene()
    {
        OpenMap("A: TankFactory player 10\nT: TankFactory red 50\n\nA . . . T");
        var unit = Send(0, 1);
        Factory(0).Attack(new ConcreteAttackPathEnumerable(Building(0), Building(1), pathfinding));
        // After the stop the factory still has just one squad, and that squad must not move during
        // the next second.
        Factory(0).Stop();
        var position = unit.Transform.Position;
        Wait(1);
        Assert.Equal((1, position), (Factory(0).CreatedUnits.Count, unit.Transform.Position));

        Factory(0).Return();
        // The removal is checked one frame later, and inactive objects are searched too, so a
        // squad that was merely hidden or put back in a pool would be found.
        Host.Step();
        Assert.Empty(Host.Scenes.FindAll<Unit>(includeInactive: true));
    }

    [Theory]
    [InlineData("Juggernaut")]
    [InlineData("Stomper")]
    [InlineData("Dreadnought")]
    public void A_boss_appears_on_time_captures_on_its_patrol_and_reports_its_death(string id)
    {
        OpenMap("A: TankFactory player 12\nE: TankFactory red 5\n\nA . . . . . E");
        var factory = CreateBoss(id, waypoint: 1);
        factory.Subscribe<KillData>(kill => EventLog.Add(kill.KilledUnitType));

        // CreateBoss sets the first trigger to 2, so at 1.9 seconds the boss must not be there
        // yet.
        Wait(1.9);
        Assert.False(factory.IsCreated);
        WaitUntil(() => Building(0).Owner == red);
        var boss = Assert.Single(factory.CreatedUnits);
        Assert.Equal(5, Building(0).Power.Value);
        // The patrol runs between the start hex 4 and the waypoint 1. Seeing 1, 4 and 1 again
        // proves that the boss turns round at both ends.
        foreach (var q in new[] { 1, 4, 1 }) WaitUntil(() => boss.CurrentHex.Q == q);

        boss.TakeDamage(new ConcreteDamage(500), boss);
        Assert.Equal((0, "boss"), (factory.CreatedUnits.Count, Assert.Single(EventLog)));
    }

    /// <summary>
    /// Waypoint 4 is the start hex itself and 40 lies outside the map, so both give an empty route.
    /// "Nobody" has no prefab to load.
    /// </summary>
    [Theory]
    [InlineData("Juggernaut", 4, "route is empty")]
    [InlineData("Juggernaut", 40, "route is empty")]
    [InlineData("Nobody", 1, "Nobody")]
    public void A_boss_that_cannot_appear_is_logged_and_does_not_block_the_win(string id, int waypoint, string message)
    {
        OpenMap("A: TankFactory player 12\nE: TankFactory red 5\n\nA . . . . . E");
        Host.Log.PrintToConsole = false;
        var factory = CreateBoss(id, waypoint);
        Wait(2.1);

        // The factory counts as created although it holds no unit. A boss that fails to appear is
        // thereby treated as done and cannot hold up the end of the level.
        Assert.Equal((true, 0), (factory.IsCreated, factory.CreatedUnits.Count));
        Assert.Contains(message, Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void A_boss_shoots_jumps_at_a_nearby_squad_and_stands_still_while_stunned()
    {
        OpenMap("A: TankFactory red 12\nE: TankFactory red 5\n\nA . . . . . E");
        var factory = CreateBoss("Stomper", waypoint: 1, playerBuildings: 0);
        WaitUntil(() => factory.IsCreated);
        var boss = factory.CreatedUnit!;
        // The squad stands 0.3 beside the boss, close enough to be jumped at, and its range of 0
        // keeps it from fighting back.
        var squad = Spawn(player, 100, boss.Transform.Position.X - 0.3f, stats: Stats(range: 0));
        var hits = new List<int>();
        squad.Subscribe<DamageData>(hit => hits.Add(hit.Value));

        Wait(8);
        // The jump costs 10 and each shot 1, so filtering out the ones must leave a single jump
        // within the 8 seconds.
        Assert.Equal([-10], hits.Where(hit => hit != -1));
        Assert.True(hits.Count > 5);

        var stun = new StunBuff();
        var position = boss.Transform.Position;
        boss.ActivateBuff(stun);
        // A short wait lets shots fired before the stun land, so that hits counted after the clear
        // come from a boss that ignores the stun.
        Wait(0.3);
        hits.Clear();
        Wait(2);
        Assert.Equal((0, position), (hits.Count, boss.Transform.Position));

        boss.DeactivateBuff(stun);
        WaitUntil(() => hits.Count > 0, seconds: 1);
        // With the squad dead nothing holds the boss any longer, and it must take up its walk to
        // the waypoint again.
        squad.TakeDamage(new ConcreteDamage(100), boss);
        WaitUntil(() => boss.CurrentHex.Q == 1);
    }

    [Fact]
    public void A_boss_neither_jumps_shoots_nor_walks_until_its_last_stun_ends()
    {
        OpenMap("A: TankFactory red 12\nE: TankFactory red 5\n\nA . . . . . E");
        var factory = CreateBoss("Stomper", waypoint: 1, playerBuildings: 0);
        WaitUntil(() => factory.IsCreated);
        var boss = factory.CreatedUnit!;
        StunBuff[] stuns = [new(), new()];
        foreach (var stun in stuns) boss.ActivateBuff(stun);
        // One of two stuns ends early. The boss has to stay stunned while the other is active,
        // which a plain on/off flag would get wrong.
        boss.DeactivateBuff(stuns[0]);
        var (squad, position) =
            (Spawn(player, 100, boss.Transform.Position.X - 0.3f, stats: Stats(range: 0)), boss.Transform.Position);

        Wait(12);
        Assert.Equal((100, position), (squad.Power.Value, boss.Transform.Position));
        boss.DeactivateBuff(stuns[1]);
        // A jump alone leaves 100 - 10 = 90, so going below 90 needs further hits and shows that
        // the boss is fighting again.
        WaitUntil(() => squad.Power.Value < 90);
    }

    [Fact]
    public void A_boss_stays_in_place_when_a_stun_ends_during_its_jump()
    {
        OpenMap("A: TankFactory red 12\nE: TankFactory red 5\n\nA . . . . . E");
        var factory = CreateBoss("Stomper", waypoint: 1, playerBuildings: 0);
        WaitUntil(() => factory.IsCreated);
        var boss = factory.CreatedUnit!;
        var squad = Spawn(player, 100, boss.Transform.Position.X - 0.3f, stats: Stats(range: 0));
        var jump = boss.GetComponent<UltimatesBehaviour>()!.phases[0];
        WaitUntil(() => jump.IsStarted);
        // Killing the squad during the jump leaves the boss free to walk, so the end of the stun
        // could wrongly set it moving before it lands.
        squad.TakeDamage(new ConcreteDamage(100), boss);

        var stun = new StunBuff();
        var position = boss.Transform.Position;
        boss.ActivateBuff(stun);
        Wait(0.1);
        boss.DeactivateBuff(stun);
        // The boss must hold its place until the jump is over, and only afterwards walk to hex 1.
        WaitUntil(() => !jump.IsStarted);
        Assert.True(Vector3.Distance(position, boss.Transform.Position) < 0.05f);
        WaitUntil(() => boss.CurrentHex.Q == 1);
    }

    [Fact]
    public void A_boss_record_is_read_from_level_json()
    {
        const string json = """
            {"key":"default","s":{"x":4,"y":1},"sp":90,"o":{"id":"red"},"t":{"ts":30,"tpbc":5},
             "p":[{"to":{"p":{"x":2,"y":3}}}],"br":"Units/Boss/Stomper.prefab"}
            """;
        // The target type is an interface, which Json.NET cannot create by itself, so the
        // converter has to choose the concrete factory.
        var boss = Assert.IsType<BossFactory>(JsonConvert.DeserializeObject<IBossFactoryData>(json, new BossFactoryConverter()));
        Assert.Equal((new IntVector(4, 1), 90, red, new BossTriggers(30, 5), new IntVector(2, 3), "Units/Boss/Stomper.prefab"),
            (boss.StartVector, boss.StartPower, boss.Owner, boss.Triggers, boss.Paths[0].To.Position, boss.BossReference));
    }

    /// <summary>Builds only the map, so that no power grows and no opponent moves.</summary>
    private void OpenMap(string drawing)
    {
        // Order matters here: the pools are filled before the map receives them, and pathfinding
        // gets the map only after its tiles and buildings exist.
        var pools = new ObjectPoolsService();
        new CorePoolsInitializable(pools).Initialize();
        map = Host.Scenes.Active.Add(new MapBehaviour());
        map.Initialize(new LevelDrawing("test", drawing).ToLevel(), pathfinding, pools);
        pathfinding.SetMap(map);
    }

    private Building Building(int index) => map.Buildings.Values.ElementAt(index);
    private UnitsFactory Factory(int index) => Building(index).GetComponent<UnitsFactory>()!;

    /// <summary>
    /// Relies on Attack creating the squad at once, so that the newest entry of CreatedUnits is the
    /// one just sent.
    /// </summary>
    private Unit Send(int from, int to)
    {
        Factory(from).Attack(new ConcreteAttackPathEnumerable(Building(from), Building(to), pathfinding));
        return Factory(from).CreatedUnits[^1];
    }

    /// <summary>
    /// The playerBuildings value must suit the drawn map: 1 where the player holds a factory, 0
    /// where both are red. The boss itself does not exist on return; it appears once game time has
    /// met the triggers.
    /// </summary>
    private BossFactory CreateBoss(string id, int waypoint, int playerBuildings = 1)
    {
        var factory = new BossFactory
        {
            BossReference = $"Units/Boss/{id}.prefab",
            StartVector = new IntVector(4, 0),
            StartPower = 100,
            Owner = red,
            Triggers = new BossTriggers(2, playerBuildings),
            Paths = [new BossWaypoint(new TileReference(new IntVector(waypoint, 0)))],
        };
        Host.Run(factory.Load);
        factory.Create(pathfinding, map, new OwnersObserver(map.Buildings.Values));
        return factory;
    }
}
