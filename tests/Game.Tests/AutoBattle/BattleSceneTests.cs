using System.Runtime.CompilerServices;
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
        units = new Duelists();
    }

    [Fact]
    public void A_battle_reports_its_result_once()
    {
        var results = new List<bool>();
        manager.Subscribe(result => results.Add(result.IsWin));
        StartBattle(playerLevel: 10, enemyLevel: 1);
        Host.Step(3600);
        Assert.Equal([true], results);
    }

    [Fact]
    public void Battles_left_in_the_middle_leave_nothing_behind()
    {
        const int battles = 200, steps = 30;
        var left = new List<WeakReference>();
        // The first battles fill the effect pools.
        for (var i = 0; i < 5; i++) LeaveBattle(600);
        var objects = CountObjects();

        for (var i = 0; i < battles; i++) left.Add(LeaveBattle(i % 20 == 0 ? 600 : steps));
        Assert.Equal(objects, CountObjects());
        Host.Step(60);
        GC.Collect();
        // The manager and the effect pools refer to the last battles. A subscription that outlived its battle would keep it too.
        Assert.InRange(left.Count(battle => battle.IsAlive), 0, 4);
    }

    [Fact]
    public void A_place_is_marked_while_it_is_free()
    {
        Initialize();
        manager.Units.Place(group: 0, place: 2, units.Get("Tank", 1));
        Assert.Equal([true, true, false, true, true], FreePlaces());
        manager.Units.Swap(group: 0, 2, 4);
        Assert.Equal([true, true, true, true, false], FreePlaces());
        Assert.Equal(manager.SpawnPoints[0][4].Transform.Position, manager.Units[0][4]!.Unit.Pose.Position);
        manager.Units.Place(group: 0, place: 4, null);
        Assert.DoesNotContain(false, FreePlaces());
        Assert.Empty(manager.EcsManager.Units);

        IEnumerable<bool> FreePlaces() => manager.SpawnPoints[0].Select(point => point.view.Object.IsActive);
    }

    // A method of its own, so that no local variable keeps the battle.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference LeaveBattle(int steps)
    {
        StartBattle(playerLevel: 5, enemyLevel: 5);
        Host.Step(steps);
        var battle = new WeakReference(manager.EcsManager);
        manager.Stop();
        manager.Dispose();
        Host.Step();
        return battle;
    }

    private int CountObjects() =>
        Host.Scenes.Loaded.Append(Host.Scenes.Persistent).SelectMany(scene => scene.Roots).Sum(root => root.SelfAndDescendants().Count);

    private void Initialize() => Host.Run(() => manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1)));

    private void StartBattle(int playerLevel, int enemyLevel)
    {
        Initialize();
        foreach (var (place, id) in new[] { "Tank", "Volcano", "Glacier", "Tempest", "Prism" }.Index())
        {
            manager.Units.Place(0, place, units.Get(id, playerLevel));
            manager.Units.Place(1, place, units.Get(id, enemyLevel));
        }
        manager.EcsManager.SetAutoUse(group: 0, true);
        Host.Run(() => manager.StartLevel(new AutoBattlerManager.Start()));
    }
}
