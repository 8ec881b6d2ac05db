/*
 * Plays practice levels in game sessions with a fixed seed and checks how tutorial steps guide,
 * restrict and pause the player. Most tests start a level, wait until the step is active, read the
 * permitted sources and target from the level's input, then swipe or tap and look at units,
 * messages or the time scale. The time scale, the tutorial canvas and the user data are static, so
 * several tests check that a step leaves them as they were. The last tests cover reading and
 * exporting steps without playing them.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Tutorial;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data;
using Skirmish.Framework.Messages;
using Skirmish.Levels;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Battle.Tutorial;

public sealed class LevelTutorialTests
{
    [Theory]
    [InlineData("first_battle", "010")]
    [InlineData("air_strike", "030")]
    [InlineData("joint_attack", "040")]
    public void Following_the_hand_wins_the_tutorial_level_for_free(string level, string stepNumber)
    {
        var steps = new List<string>();
        var options = Program.PracticeOptions(level);
        using var game = new GameSession(options with
        {
            Seed = 1,
            Start = host =>
            {
                // Subscribes before the level's own start action runs, so a step reported during
                // the start is recorded too. The inner call uses the unchanged options, so it does
                // not call this lambda again.
                host.Broker.Receive<TutorialStepEvent>().Subscribe(step => steps.Add(step.TutorialNumber));
                options.Start!(host);
            },
        });
        // Read before the battle, because the level counts as free only if the balance is the same
        // afterwards.
        var coins = Db.Instance.User.Value.Coins;
        Assert.Equal(BattleOutcome.Won, new BattlePlayer(game).Play().Outcome);
        Assert.Equal([stepNumber], steps);
        Assert.Empty(game.Errors);
        // A finished tutorial must leave no hand, popup or blackout on the shared canvas.
        Assert.Empty(TutorialHandler.Canvas.Object.Children);
        Assert.Equal((1, coins), (GameTime.Scale, Db.Instance.User.Value.Coins));
    }

    [Fact]
    public void Only_the_taught_swipe_is_accepted_until_a_source_is_lost()
    {
        using var game = Start("joint_attack");
        var level = game.Find<LevelBehaviour>()!;
        // The step needs this time to set the input restriction. Without one, the deconstruction
        // on the next line would fail.
        game.Wait(0.5);
        var (sources, target) = level.Input.ValidInputData!;
        // Uses only one of the two taught sources, so the swipe is refused and no unit appears.
        game.Swipe(sources[0].GetTransform().Position, target.GetTransform().Position);
        Assert.Empty(level.UnitsObserver.Units);

        ((Building)sources[1]).occupied.Initialize(new Owner("red"));
        // The second source now belongs to red, so the taught swipe is no longer possible. The
        // step has to give up: the hand goes, and the swipe refused before sends one squad.
        game.Wait(0.5);
        Assert.Null(game.Find<TutorialHandView>());
        game.Swipe(sources[0].GetTransform().Position, target.GetTransform().Position);
        Assert.Single(level.UnitsObserver.Units);
    }

    [Theory]
    [InlineData("A B", "tutorial_missing_source")]
    [InlineData("A C", "tutorial_follow_hand")]
    [InlineData("ground A C B", "tutorial_start_swipe")]
    [InlineData("C A B", null)]
    public void Refused_swipe_says_what_is_missing(string stops, string? messageKey)
    {
        using var game = Start("joint_attack");
        game.Wait(0.5);
        var (sources, target) = game.Find<LevelBehaviour>()!.Input.ValidInputData!;
        // A and C are the two taught sources and B is the target. Any other word, such as
        // "ground", gives a point three units left of the first source.
        game.Swipe(stops.Split(' ').Select(stop => stop switch
        {
            "A" => sources[0].GetTransform().Position,
            "C" => sources[1].GetTransform().Position,
            "B" => target.GetTransform().Position,
            _ => sources[0].GetTransform().Position + new Vector3(-3, 0, 0),
        }));
        // "A B" lacks a source, "A C" stops before the target and "ground A C B" starts beside the
        // buildings. "C A B" is accepted, as the order of sources is free, so no message view may
        // exist.
        Assert.Equal(messageKey == null ? null : TarnWrapper.LocalizationManager.GetLocalizedString(messageKey),
            game.Find<ExceptionMessageView>()?.label.Text);
    }

    [Fact]
    public void Cancelled_press_beside_the_taught_source_is_not_called_a_mistake()
    {
        using var game = Start("joint_attack");
        game.Wait(0.5);
        var target = game.Find<LevelBehaviour>()!.Input.ValidInputData!.To.GetTransform().Position;
        // Presses on the target, which is not a taught source. Releasing here could count as a
        // wrong swipe, but the cancel below must stay silent.
        game.Host.Pointers.Press(0, Camera.Main!.WorldToScreen(target).AsVector2());
        game.Wait(0.1);
        game.Host.Pointers.Cancel();
        game.Wait(0.1);
        Assert.Null(game.Find<ExceptionMessageView>());
    }

    [Fact]
    public void Popup_dismissed_at_once_stays_long_enough_to_be_read()
    {
        using var game = Start("two_enemies");
        game.Wait(0.5);
        // The tap comes after half a second. The popup must survive four more seconds and be gone
        // after eight.
        game.Tap(game.Find<TutorialPopup>()!);

        game.Wait(4);
        Assert.NotNull(game.Find<TutorialPopup>());
        game.Wait(4);
        Assert.Null(game.Find<TutorialPopup>());
    }

    [Fact]
    public void Ability_step_pauses_only_when_there_is_a_target_and_resumes_when_the_level_ends()
    {
        using var game = Start("air_strike");
        var level = game.Find<LevelBehaviour>()!;
        game.Wait(3.5);
        var squad = Assert.Single(level.UnitsObserver.Units);
        // Damage equal to its power kills the only squad, which leaves the ability without a
        // target. Two seconds later the battle must still run at normal speed.
        squad.TakeDamage(new ConcreteUnitsDamage(squad.Power.Value), squad);
        game.Wait(2);
        Assert.Equal(1, GameTime.Scale);

        // Waits for the pause that a later squad triggers. The frame limit makes the test fail
        // instead of running forever.
        game.Host.Run(() => Frames.Until(() => GameTime.Scale == 0), maxFrames: 3600);
        Assert.Contains(level.UnitsObserver.Units, unit => unit.IsAlive);
        // Ends the level in the middle of the pause. Time must run again and the canvas must be
        // empty, or the next screen would stay frozen.
        level.LevelDisposable.Dispose();
        game.Wait(0.1);
        Assert.Equal(1, GameTime.Scale);
        Assert.Empty(TutorialHandler.Canvas.Object.Children);
    }

    [Fact]
    public void Ability_step_resumes_the_battle_if_its_last_target_dies_after_the_pause()
    {
        using var game = Start("air_strike");
        var squads = game.Find<LevelBehaviour>()!.UnitsObserver;
        game.Host.Run(() => Frames.Until(() => GameTime.Scale == 0), maxFrames: 3600);

        // Iterates over a copy, so the loop stays valid if a death changes the collection.
        foreach (var squad in squads.Units.ToArray()) squad.TakeDamage(new ConcreteUnitsDamage(squad.Power.Value), squad);
        game.Wait(0.1);

        Assert.Equal(1, GameTime.Scale);
        // The step is not used up by the lost target: it pauses again when another one is there.
        game.Host.Run(() => Frames.Until(() => GameTime.Scale == 0), maxFrames: 3600);
    }

    [Theory]
    [InlineData("A . . B", true)]
    [InlineData("A . ~ B", false)]
    public void Swipe_without_a_path_does_not_restrict_the_input(string row, bool isRestricted)
    {
        using var game = Start("first_battle");
        var drawing = $"A: TankFactory player 30\nB: TankFactory red 5\ntutorial: swipe A to B\n\n{row}";
        // The session only supplies the running game. The test opens its own drawn level in it and
        // creates the tutorial handler by hand.
        var level = game.Host.Run(() => SingleLevel.Open(new LevelDrawing("test", drawing).ToLevel()));
        using var tutorial = new TutorialHandler(level, [], isLevelCompleted: false);

        tutorial.Handle();
        game.Wait(2);

        // The map is a single row, so the ~ between A and B leaves no way round. Restricting input
        // to an impossible swipe would block the player.
        Assert.Equal(isRestricted, level.Input.ValidInputData != null);
    }

    [Fact]
    public void Unreadable_step_is_logged_and_skipped()
    {
        using var game = Start("first_battle");
        const string json = """
            {"t":[{"h":{}}],"tad":[{"key":"dance"},{"key":"popupTutorialAction"},{"key":"abilityTutorialAction"}]}
            """;
        var script = LevelScript.Read(ContentJson.Deserialize<CoreLevelData>("test", json)!);
        // Neither the unknown key nor the popup without data yields an action; only the ability
        // step remains. The message counts from 1, so step 2 is the popup.
        Assert.IsType<AbilityTutorialAction>(Assert.Single(script.TutorialActions));
        Assert.Contains("Tutorial step 2 of the level cannot be read and is skipped.", game.Errors);
    }

    [Fact]
    public void Exported_ability_step_names_its_default_assets()
    {
        // One path is blank and the others are not set. Both must be exported as default assets,
        // while the given delay is kept.
        var step = new TutorialActionFactory().Create(new TutorialAbilityActionData { StartDelay = 2, HandPrefabPath = " " });
        var exported = (TutorialAbilityActionData)step.GetTutorialActionData();
        Assert.Equal((2, "Tutorial/TutorialHand.prefab", "Tutorial/Blackout.prefab", "VFX/FX_AbilityTutorial.prefab"),
            (exported.StartDelay, exported.HandPrefabPath, exported.BlackoutPrefabPath, exported.OnTapParticlePrefabPath));
    }

    /// <summary>
    /// The fixed seed makes runs repeatable. The caller owns the session and must dispose of it.
    /// </summary>
    private static GameSession Start(string level) => new(Program.PracticeOptions(level) with { Seed = 1 });
}
