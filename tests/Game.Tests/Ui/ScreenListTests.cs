/*
 * Runs ScreenCheck over the entries of ScreenList and also tests the check itself with deliberate
 * faults. A screen is checked in several window sizes, then AssertKeyboardStartsNoPaymentOrAd
 * makes sure that plain key presses cost the player nothing. For the faults, an empty test screen
 * gets one defect, and the check must report just that one. Each test case starts its own game
 * with StartGame.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;
using Skirmish.Gallery.Screens;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop.Payments;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

public sealed class ScreenListTests
{
    /// <summary>
    /// The key is both the name of the test case and the text that the report must contain. The
    /// action plants the fault, usually on the opened screen; the first two ignore the screen and
    /// act on the host.
    /// </summary>
    private static readonly Dictionary<string, Action<BaseLayout>> faults = new()
    {
        ["error: Broken"] = _ => Host.Current.Log.Error("Broken"),
        ["UnlinkedLayout.title is not set"] = _ => Host.Current.Assets.Instantiate<UnlinkedLayout>("Tests/Unlinked"),
        ["shows a key that has no text"] = screen => screen.Has(Text(Localize("no_such_key"))),
        ["is empty"] = screen => screen.Has(Text()),
        ["has an unfilled placeholder"] = screen => screen.Has(Text("Level {0}")),
        ["is cut off"] = screen => screen.Has(CompactButton(Green, "A caption that is far too long")),
        ["is too small"] = screen => screen.Has(Text("Tiny").Scaled(0.5f)),
        ["lies outside the page"] = screen => screen.Has(Button(Green, "OK").At(Right(100))),
        ["lies under"] = screen => screen.Has(Button(Green, "OK"), Panel(Inset, Box(500, 500))),
    };

    public static TheoryData<string> Screens => [.. ScreenList.All.Select(entry => entry.Name)];
    public static TheoryData<string> Faults => [.. faults.Keys];

    [Theory, MemberData(nameof(Screens))]
    public void Screen_passes_the_check_in_windows_of_all_sizes_and_back(string name)
    {
        using var game = StartGame();
        var entry = ScreenList.All.Single(entry => entry.Name == name);
        var problems = ScreenCheck.Run(entry, game);
        // For sizes A, B and C this visits B, C and A, so the layout must also survive the way
        // back. After the first problem the other sizes are left out, which keeps the message
        // about one size.
        foreach (var size in ScreenCheck.WindowSizes.Skip(1).Append(ScreenCheck.WindowSizes[0]))
            if (problems.Count == 0) problems = ScreenCheck.RunResized(entry, game, size);
        Assert.True(problems.Count == 0, string.Join("\n", problems));
        AssertKeyboardStartsNoPaymentOrAd(game);
    }

    [Theory, MemberData(nameof(Faults))]
    public void The_check_reports_a_fault_with_the_name_of_the_screen(string expected)
    {
        using var game = StartGame();
        var problems = ScreenCheck.Run(new ScreenEntry("Faulty", _ => faults[expected](game.Open<EmptyLayout>())), game);
        // Exactly one problem is allowed, so a fault must not cause follow-up reports.
        Assert.StartsWith("Faulty: ", Assert.Single(problems));
        Assert.Contains(expected, problems[0]);
    }

    private static void AssertKeyboardStartsNoPaymentOrAd(PreparedGame game)
    {
        // A screen that is itself the store is open before any key, so it must not count as
        // started by Enter.
        var isStoreOpen = game.Host.Scenes.Find<TestStoreScreen>() != null;
        Press(Key.Tab);
        // The only button of a running ad forfeits its reward.
        Assert.False(game.Host.KeyboardFocus.Control?.RequiresFocus == true && game.Host.Scenes.Find<AdCard>() == null,
            "The first Tab leads to a price or an ad.");
        // Without this, Enter would press the control that Tab has just focused.
        game.Host.KeyboardFocus.MoveTo(null);
        Press(Key.Enter);
        Assert.False(game.Get<IAdsService>().IsRewardedInProgress, "Enter starts an ad.");
        Assert.True(isStoreOpen || game.Host.Scenes.Find<TestStoreScreen>() == null, "Enter starts a payment.");

        void Press(Key key)
        {
            game.Host.Keys.Press(key);
            game.Host.Keys.Release(key);
            game.Wait(0.2);
        }
    }

    /// <summary>
    /// This assembly is passed along so that the game finds the templates declared below.
    /// </summary>
    internal static PreparedGame StartGame() => new(() => new HeadlessDisplay(1080, 1920), typeof(ScreenListTests).Assembly);

    private sealed class EmptyLayout : BaseLayout;

    private sealed class UnlinkedLayout : BaseLayout
    {
        /// <summary>
        /// The template leaves this unset, which is the fault that the "is not set" case expects.
        /// </summary>
        public Engine.Canvas.Text.Label title = null!;
    }

    private static class Templates
    {
        [Template("Tests/Empty")]
        private static void Empty(EmptyLayout screen) => screen.Overlay();

        [Template("Tests/Unlinked")]
        private static void Unlinked(UnlinkedLayout screen) => screen.Overlay();
    }
}
