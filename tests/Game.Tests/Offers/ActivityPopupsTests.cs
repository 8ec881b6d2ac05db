/*
 * Checks which offer popups the menu shows and in what order, from small show_offers entries.
 * StartWith configures four activities, of which a and b can be shown, and starts the game with
 * event tracking on. CloseAllPopups then plays a visitor who closes whatever opens until the
 * controller's task ends. The results are read back from the tracked events on disk, so without
 * tracking Shown would have nothing to report.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Game.Tests.Economy;
using Skirmish.LiveOps;
using Skirmish.Publisher;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.Offers;

public sealed class ActivityPopupsTests : EconomyTest
{
    /// <summary>
    /// Cuts the event name off, so "offer_shown a app_launch" becomes "a app_launch". The file is
    /// read again at each use.
    /// </summary>
    private List<string> Shown => [.. Events("offer_shown").Select(line => line["offer_shown ".Length..])];

    [Fact]
    public void An_entry_rotates_and_skips_unknown_and_locked_activities()
    {
        StartWith("""[{"sequence":["missing","locked","a","b"]}]""");
        // Three visits are needed to see the rotation come round: a, b, then a again. The two ids
        // that cannot be shown use up no visit.
        for (var visit = 0; visit < 3; visit++) CloseAllPopups();
        Assert.Equal(["a app_launch", "b app_launch", "a app_launch"], Shown);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_broken_entry_is_logged_and_the_next_one_is_shown()
    {
        // The first entry fails with an error, the second is passed over silently because of its
        // level, and the third is shown under its own placement.
        StartWith("""
            [{"sequence":["no_view"]}, {"sequence":["a"],"conditions":[{"key":"after_level","level":99}]},
             {"sequence":["b"],"placement":"custom"}]
            """);
        CloseAllPopups();
        Assert.Equal(["b custom"], Shown);
        Assert.Contains("Activity no_view doesn't have any view", Assert.Single(Errors));
    }

    [Fact]
    public void A_requested_activity_is_shown_only_if_an_entry_lists_it()
    {
        StartWith("""[{"sequence":["locked","b"],"placement":"shop"}]""");
        // Of the three requested ids, a is not in the entry and locked is not available, which
        // leaves b.
        CloseAllPopups(Get<IMetaActivityController>().ShowActivitiesAsync(["a", "locked", "b"], default));
        Assert.Equal(["b shop"], Shown);
    }

    [Fact]
    public void Only_one_popup_opens_and_the_menu_waits_for_the_rewards_of_its_purchase()
    {
        StartWith("""[{"sequence":["a"]}, {"sequence":["b"]}]""");
        // CloseAllPopups would close the popup at once, so this test starts the run itself and
        // keeps the popup open for the purchase.
        Get<InterruptionLimit>().StartBreak();
        var run = Get<IMetaActivityController>().ShowActivity(CancellationToken.None);
        Click<StarterPackOfferLayout>(popup => popup.buyButton);
        Click<TestStoreScreen>(store => store.payButton);
        WaitFor(() => Host.Scenes.Find<RewardsLayout>() != null);
        // Gives a second popup, or a run that ends too early, time to appear before the checks.
        Host.Step(120);
        Assert.Equal(
            [
                "offer_available a", "offer_shown a app_launch", "offer_purchase_attempt a app_launch", "offer_unavailable a",
                "offer_purchase_success a app_launch", "offer_closed a app_launch",
            ],
            Events("offer_"));

        Assert.False(run.IsCompleted);
        Host.Scenes.Find<RewardsLayout>()!.Hide().Forget();
        RunUntil(() => run.IsCompleted);
        // The entry for b could have been shown too, but one popup ends the visit.
        Assert.Single(Shown);
        Assert.Empty(Errors);
    }

    /// <summary>The tracked events whose name has the prefix, as "name offer placement".</summary>
    private IEnumerable<string> Events(string prefix) => File.ReadLines(Path.Combine(UserFolder, "events.jsonl"))
        .Select(line => JObject.Parse(line)["values"]).OfType<JObject>()
        .Select(values => $"{values["eventName"]} {values["extra1"]} {values["extra2"]}".Trim())
        .Where(line => line.StartsWith(prefix));

    private void StartWith(string entries)
    {
        string[] activities =
        [
            Activity("a"), Activity("b"), Activity("no_view", """ "layoutPath":null """),
            Activity("locked", """ "activateConditions":[{"key":"after_level","level":99}] """),
        ];
        // The sections are written before Start, so that the game begins with them.
        SetSection("offers", $$"""{"activities":[{{string.Join(',', activities)}}]}""");
        SetSection("show_offers", entries);
        Start(_ => GameSettings.Current = GameSettings.Current with { TrackEvents = true });
        // Clears what the start has opened, so that the popups of the test meet an empty screen.
        Host.Run(() => Get<UiController>().HideAllAndClear(isAllUi: true));

        // The member takes the place of the default layoutPath and is not added to it. The locked
        // activity therefore has a condition but no layout.
        static string Activity(string id, string member = """ "layoutPath":"Layouts/StarterPackOfferLayout" """) => $$"""
            {"key":"offer","id":"{{id}}",{{member}},"offer":{"key":"offer","id":"{{id}}",
              "price":{"key":"in-app","productId":"starter_pack"},"rewards":[{"key":"coin","amount":9}] } }
            """;
    }

    /// <summary>
    /// Without an argument this starts the normal run of the menu; a task passed in has already
    /// been started by the caller.
    /// </summary>
    private void CloseAllPopups(Task? run = null)
    {
        // A popup needs a break without one before it.
        for (var i = 0; i < 2; i++) Get<InterruptionLimit>().StartBreak();
        run ??= Get<IMetaActivityController>().ShowActivity(CancellationToken.None);
        RunUntil(() =>
        {
            // RunUntil calls this repeatedly, and a popup may still be found while it closes. The
            // IsClosed check keeps it from being clicked twice.
            if (Host.Scenes.Find<StarterPackOfferLayout>() is { IsClosed: false } popup) popup.closeButton.Click();
            return run.IsCompleted;
        });
    }
}
