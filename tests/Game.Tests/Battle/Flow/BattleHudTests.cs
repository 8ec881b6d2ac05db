/*
 * Runs whole game sessions and inspects the battle interface: the boss warning and bar, the
 * tutorial card, the arena bars and the panel of remaining targets. Layout tests turn controls and
 * building plates into window rectangles and look for overlaps at several window sizes. The other
 * tests change the battle through damage, step a few frames and read the texts and marks in the
 * scene.
 */
using Skirmish.App.Battle;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Tutorial;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Engine.Device;
using Skirmish.Playtest;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Toolkit.Stateful;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class BattleHudTests
{
    [Fact]
    public void Boss_is_announced_before_it_appears_and_has_a_bar_until_it_dies()
    {
        using var game = new GameSession(Program.PracticeOptions("boss_skull"));
        game.Wait(2);
        var factory = game.Find<LevelBehaviour>()!.BossFactory.Single();
        // Stops 4 seconds before the spawn, too early for the mark. The next wait leads to 2
        // seconds before it, and the one after that to 2 seconds past it.
        game.Wait(factory.SecondsToSpawn!.Value - 4);
        Assert.Null(game.Host.Scenes.FindObject("BossSpawnMark"));

        game.Wait(2);
        Assert.NotNull(game.Host.Scenes.FindObject("BossSpawnMark"));
        Assert.Equal("JUGGERNAUT", game.Find<ThreatsView>()!.warningText.Text);
        Assert.Null(game.Find<BossBar>());

        game.Wait(4);
        Assert.Null(game.Host.Scenes.FindObject("BossSpawnMark"));
        var boss = factory.CreatedUnit!;
        var bar = game.Find<BossBar>()!;
        // Power is a whole number, so half of it may be rounded down; the tolerance of 0.1 below
        // allows for that.
        boss.TakeDamage(new ConcreteUnitsDamage(boss.Power.Value / 2), boss);
        Assert.Equal(0.5f, bar.bar.Value, 0.1f);
        // Power is read again here, so the damage equals what is left and kills the boss.
        boss.TakeDamage(new ConcreteUnitsDamage(boss.Power.Value), boss);
        game.Wait(0.1);
        Assert.Null(game.Find<BossBar>());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1366, 768)]
    [InlineData(1080, 1920)]
    [InlineData(900, 1200)]
    [InlineData(1000, 900)]
    public void Hint_card_covers_no_power_plate_and_no_bonus(int width, int height)
    {
        using var game = new GameSession(Program.PracticeOptions("first_battle"), width: width, height: height);
        var content = Db.Instance.Content;
        var levels = content.TutorialLevels.Concat(content.Levels).Select(level => level.Name).Where(HasHint).ToArray();
        // Assert.All passes on an empty list, so a filter that matches nothing would otherwise go
        // unnoticed.
        Assert.NotEmpty(levels);
        Assert.All(levels, name =>
        {
            game.Host.Run(() => game.Get<PracticeSession>().Start(name, "meadow"));
            // Created by hand on the tutorial's canvas, so the card can be measured without
            // playing up to the hint.
            var popup = game.Host.Assets.Instantiate<TutorialPopup>("TutorialPopup", TutorialHandler.Canvas.Object);
            game.Wait(0.3);
            var card = BoundsOf(popup);
            var plates = game.Host.Scenes.FindAll<BuildingPlate>().Select(plate => plate.BoundsOn(Camera.Main!));
            Assert.DoesNotContain(plates, card.IntersectsWith);
            // A bonus is tested by the screen point of its sign, not by a rectangle as the plates
            // are.
            var bonuses = game.Find<LevelBehaviour>()!.Map.CollectableBonuses.Values
                .Select(bonus => Camera.Main!.WorldToScreen(bonus.Object.FindInChildren<Sign>()!.Transform.Position));
            Assert.DoesNotContain(bonuses, sign => card.Contains(sign.X, sign.Y));
        });

        bool HasHint(string name) =>
            File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "levels", $"{name}.json")).Contains("\"pd\"");
    }

    [Theory]
    [InlineData("arena_hill", 1366, 768)]
    [InlineData("arena_woods", 1366, 768)]
    [InlineData("arena_woods", 900, 1200)]
    public void Bars_cover_no_power_plate_in_the_arena(string map, int width, int height)
    {
        using var game = new GameSession(Program.PracticeOptions(map), width: width, height: height);
        // A practice battle comes with CoreLayout, so the arena's bars are added under the same
        // parent to be measured over a real map.
        var screens = game.Find<CoreLayout>()!.Object.Parent!;
        var hud = game.Host.Assets.Instantiate<ArenaCoreLayout>("Layouts/ArenaCoreLayout", screens);
        // Switched on by hand, because the panel stays hidden while nothing special delays the
        // win.
        hud.threatsView.targetsPanel.Object.SetActive(true);
        game.Wait(1);
        var plates = game.Host.Scenes.FindAll<BuildingPlate>().Select(plate => plate.BoundsOn(Camera.Main!)).ToArray();
        var panel = hud.view.GetInnerComponent(InnerComponentRole.Player).Object.Parent!.GetComponent<Control>()!;
        foreach (var bar in new[] { hud.threatsView.targetsPanel, panel })
            Assert.DoesNotContain(plates, BoundsOf(bar).IntersectsWith);
    }

    [Fact]
    public void Buildings_and_squads_that_delay_the_win_are_counted_and_marked()
    {
        using var game = new GameSession(Program.PracticeOptions("minefield"));
        game.Wait(2);
        var (level, view) = (game.Find<LevelBehaviour>()!, game.Find<ThreatsView>()!);
        // The enemy must have a squad on the way before its buildings fall, or nothing would be
        // left to delay the win at the end.
        game.Host.Run(() => Frames.Until(level.UnitsObserver.Units.Any), maxFrames: 1200);
        game.Wait(1);
        Assert.False(view.targetsPanel.Object.IsActive);

        // Without red's buildings, the three neutral ones still stand between the player and the
        // win. Once they are taken as well, the count moves on to the squad.
        Capture("red");
        Assert.Equal("Buildings to capture: 3", view.targetsText.Text);
        Capture("neutral");
        Assert.Equal((true, "Enemy squads left: 1"), (view.targetsPanel.Object.IsActive, view.targetsText.Text));
        Assert.NotNull(game.Host.Scenes.FindObject("LastTargetMark"));

        var squad = level.UnitsObserver.Units.Single();
        squad.TakeDamage(new ConcreteUnitsDamage(squad.Power.Value), squad);
        game.Wait(0.1);
        Assert.Null(game.Host.Scenes.FindObject("LastTargetMark"));
        Assert.Empty(game.Errors);

        void Capture(string ownerId)
        {
            // Capturing damage changes the owner at once, without a squad that would disturb the
            // count.
            foreach (var building in level.Map.Buildings.Values.Where(building => building.Owner.Id == ownerId))
                building.TakeDamage(new InstantKillWithOccupationDamage(new Owner("player")), null!);
            game.Wait(0.1);
        }
    }

    /// <summary>In pixels of the window.</summary>
    private static RectangleF BoundsOf(Control control)
    {
        var rect = control.Transform.Rect;
        var (start, end) = (control.Transform.ToScreen(rect.Min), control.Transform.ToScreen(rect.Min + rect.Size));
        // Screen Y grows downwards, so the control's minimum corner is its bottom left. With
        // corners (10, 700) and (110, 650), the top is 650 and the height 50; unswapped, the
        // height would be negative and the overlap tests would be wrong.
        return RectangleF.FromLTRB(start.X, end.Y, end.X, start.Y);
    }
}
