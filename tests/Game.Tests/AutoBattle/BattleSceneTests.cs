/*
 * Plays battles in the loaded AutoBattler scene and checks what the manager and its views show,
 * report and leave behind. A battle goes through a fixed order: Initialize, then units are placed
 * through the manager's EcsManager, then StartLevel, and Host.Step lets frames pass. LeaveBattle
 * breaks off such a battle with Stop and Dispose. Other tests place units without starting the
 * level, to look at the field and at lasting effects before a fight.
 */
using System.Runtime.CompilerServices;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Playtest.Duels;
using Skirmish.Ui.AutoBattle.Squads;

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
        // Runs on long after the weaker side has fallen, so that a second report would show up in
        // the list.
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

        // Every twentieth battle runs 600 frames and the others 30, so battles are left both at
        // the start and well into the fight.
        for (var i = 0; i < battles; i++) left.Add(LeaveBattle(i % 20 == 0 ? 600 : steps));
        Assert.Equal(objects, CountObjects());
        // Gives sounds that are still playing time to end before the voices are checked.
        Host.Step(300);
        Assert.Empty(Host.Sounds.PlayingVoices);
        GC.Collect();
        // The manager and the effect pools refer to the last battles. A subscription that outlived its battle would keep it too.
        Assert.InRange(left.Count(battle => battle.IsAlive), 0, 4);
    }

    [Fact]
    public void A_text_above_a_unit_starts_above_the_last_one_but_not_higher_than_needed()
    {
        var anchor = Host.Scenes.Active.Add(new Model()).Transform;
        var (first, second) = (Show("WEAKENED"), Show("-112"));
        Assert.Equal(0, first.Transform.AnchoredPosition.Y);
        Assert.Equal(0, second.Transform.AnchoredPosition.X);
        Assert.True(second.Transform.AnchoredPosition.Y >= first.PreferredSize().Y);
        // Texts keep coming while earlier ones may still be shown. If each were placed above all
        // those before it, the height would soon pass the bound of three lines.
        for (var hit = 0; hit < 8; hit++)
        {
            Host.Step(30);
            Assert.True(Show("-112").Transform.AnchoredPosition.Y < 3 * first.PreferredSize().Y);
        }

        Label Show(string text)
        {
            var popup = Host.Assets.Instantiate<NotificationPopupText>("AutoBattler/Popups/Damage.prefab");
            popup.Initialize(text, anchor);
            // One frame passes before the label is returned, so the tests read the position at
            // which the text starts.
            Host.Step();
            return popup.text;
        }
    }

    [Fact]
    public void The_field_shows_the_placed_units_and_marks_the_free_places()
    {
        Initialize();
        var squad = new SelectUnitCommand(
            manager.SpawnPoints[0].Points, new StubUnits(id => units.Get(id, level: 1)), group: 0, manager.EcsManager);
        // Fills places 2 and 0 of the five, which leaves 1, 3 and 4 marked as free.
        squad.ForceExecute("Tank", 2);
        squad.ForceExecute("Glacier", 0);
        Host.Step();
        Assert.Equal([false, true, false, true, true], FreePlaces());
        squad.Swap(manager.SpawnPoints[0].Points[2], manager.SpawnPoints[0].Points[4]);
        // Glacier is already on the field, so choosing it again takes it off. With the Tank moved
        // from 2 to 4, only the last place is taken.
        squad.Execute("Glacier");
        Host.Step();
        Assert.Equal([true, true, true, true, false], FreePlaces());
        // The unit slides to its new place.
        Host.Step(60);
        var shown = Assert.Single(Host.Scenes.FindAll<VehicleView>());
        Assert.Equal(("Tank", manager.SpawnPoints[0].Points[4].Transform.Position), (shown.Id, shown.Transform.Position));

        // The marker of a place is active while the place is free.
        IEnumerable<bool> FreePlaces() => manager.SpawnPoints[0].Points.Select(point => point.view.Object.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Constant_view_of_an_ability_lasts_until_its_unit_is_gone_or_the_battle_is_decided(bool isDecided)
    {
        // The effect is listed under ConstantEffects, so it shows without the ability being used.
        // The cooldown of 99 seconds is far longer than the test.
        var boost = new ViewEffect(ApplyViewEffectType.Once, ViewEffectTarget.Target, new AssetGuid(14, 0));
        var part = new InternalAbility { ConstantEffects = [boost] };
        var ability = new AbilityWrapper { Ability = new Ability { Cooldown = 99, Abilities = [part] } };
        Initialize();
        var unit = manager.EcsManager.CreateUnit(units.Get("Tank", 1) with { AutoBattlerAbilities = [ability] }, 0, Vector3.Zero);
        // Ten seconds go by without a battle, and the view must neither end nor appear twice.
        Host.Step(600);
        Assert.Single(ShownViews());
        // Without an enemy, the battle is won at once.
        if (isDecided) manager.StartLevel(new AutoBattlerManager.Start()).Forget();
        else manager.EcsManager.DeleteUnit(unit);
        // Its last particles fade.
        Host.Step(90);
        Assert.Empty(ShownViews());

        IEnumerable<BaseAbilityView> ShownViews() => Host.Scenes.FindAll<BaseAbilityView>().Where(view => view.Object.IsActive);
    }

    [Fact]
    public void Burning_is_shown_for_as_long_as_the_ability_says()
    {
        var burning = new ViewEffect(ApplyViewEffectType.None, ViewEffectTarget.Target, new AssetGuid(2, 0));
        var part = new InternalAbility
        {
            ScopeType = ScopeType.Global,
            TargetType = TargetType.Self,
            Duration = 1,
            IsApplyOnce = true,
            ViewEffects = [burning],
        };
        var ability = new AbilityWrapper
        {
            Ability = new Ability { AbilityType = AbilityType.Passive, Cooldown = 3, Abilities = [part] },
        };
        Initialize();
        var view = manager.EcsManager
            .CreateUnit(units.Get("Tank", 1) with { AutoBattlerAbilities = [ability] }, 0, new Vector3(0, 0, 7)).GetView();
        // Without an enemy the battle would be won at once, before the first use of the ability.
        manager.EcsManager.CreateUnit(units.Get("Tank", 1), 1, new Vector3(0, 0, -7));
        Host.Run(() => manager.StartLevel(new AutoBattlerManager.Start()));
        // The ability is first used when its cooldown of 3 seconds is over and lasts 1 second. The
        // checks fall at about 2.8, 3.3 and 4.3 seconds: before, during and after the burning.
        Assert.Equal([false, true, false], new[] { 170, 30, 60 }.Select(frames =>
        {
            Host.Step(frames);
            return view.body.Look.Burning > 0;
        }));
    }

    // A method of its own, so that no local variable keeps the battle.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference LeaveBattle(int steps)
    {
        StartBattle(playerLevel: 5, enemyLevel: 5);
        Host.Step(steps);
        // A weak reference lets the world be collected, and the test can still ask whether that
        // has happened.
        var battle = new WeakReference(manager.EcsManager.World);
        manager.Stop();
        manager.Dispose();
        Host.Step();
        return battle;
    }

    /// <summary>
    /// Adds up the whole trees under the roots of all loaded scenes, so an object left anywhere in
    /// them changes the sum.
    /// </summary>
    private int CountObjects() =>
        Host.Scenes.Loaded.SelectMany(scene => scene.Roots).Sum(root => root.SelfAndDescendants().Count);

    private void Initialize() => Host.Run(() => manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1)));

    /// <summary>
    /// Both sides get the same five units, so the levels decide who is stronger. Squads are placed
    /// after Initialize and before StartLevel, because a battle without enemies ends at once.
    /// </summary>
    private void StartBattle(int playerLevel, int enemyLevel)
    {
        Initialize();
        string[] squad = ["Tank", "Volcano", "Glacier", "Tempest", "Prism"];
        manager.EcsManager.PlaceSquad(group: 0, squad.Select(id => units.Get(id, playerLevel)));
        manager.EcsManager.PlaceSquad(group: 1, squad.Select(id => units.Get(id, enemyLevel)));
        manager.EcsManager.SetAutoUse(group: 0, true);
        Host.Run(() => manager.StartLevel(new AutoBattlerManager.Start()));
    }
}
