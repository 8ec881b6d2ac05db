/*
 * Follows store purchases through the two places that keep them on disk: the receipts file, which
 * holds payments not yet finished, and the preferences, which hold the player's progress. A
 * purchase is paid into the receipts, granted to the progress and only then removed from the
 * receipts, so a stop at any point can be made good at the next start. The tests interrupt,
 * refuse, delay or damage this path and check that diamonds arrive once or not at all. StartBuying
 * opens a purchase, Answer and CloseNotice handle its dialogs, and ReadDisk and RestoreDisk save
 * and replay what a crash would leave.
 */
using Skirmish.App;
using Skirmish.Economy.InApp;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Purchasing;
using Skirmish.Engine.Input;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.Publisher;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.Economy;

public sealed class StorePurchaseTests : EconomyTest
{
    private const string Product = "diamonds_small";
    private const int Diamonds = 100;

    private string ReceiptsPath => Path.Combine(UserFolder, ReceiptFile.FileName);

    private string Receipts
    {
        get
        {
            // A missing file reads as an empty list, so callers need no separate case before the
            // first purchase.
            if (!File.Exists(ReceiptsPath)) return "[]";
            // Without sharing, Windows opens no file that the game is just renaming.
            using var file = File.Open(ReceiptsPath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            return new StreamReader(file).ReadToEnd();
        }
    }

    /// <summary>
    /// Searches the raw text, so a receipt counts in whatever state it is.
    /// </summary>
    private bool HasReceipt => Receipts.Contains(Product);

    [Fact]
    public void Crash_in_any_frame_of_a_purchase_delivers_exactly_once_if_it_was_paid()
    {
        Start();
        List<DiskState> states = [];
        void StepAndRecord()
        {
            Host.Step();
            var state = ReadDisk();
            // Records compare by value, so a frame that changed nothing on disk adds no state to
            // replay.
            if (!states.Contains(state)) states.Add(state);
        }

        var purchase = StartBuying(Product, PriceType.Store);
        while (TopScreen == null) StepAndRecord();
        Host.Scenes.Find<TestStoreScreen>()!.payButton.Click();
        // Goes on until the purchase has ended and its receipt is gone. The frame limit turns a
        // purchase that hangs into a failed assertion below instead of an endless loop.
        for (var frame = 0; (!purchase.IsCompleted || HasReceipt) && frame < 10_000; frame++) StepAndRecord();
        StepAndRecord();

        // Unpaid, paid, granted, finished. On a busy computer, two of the writes can fall into one frame.
        (bool, bool)[] order = [(false, false), (true, false), (true, true), (false, true)];
        var recorded = states.Select(state => (state.HasReceipt, state.IsGranted)).Distinct().ToArray();
        // Filtering the expected order by what was seen allows a skipped step but not a swapped
        // one: unpaid, granted, finished passes, while finished before granted fails.
        Assert.Equal(order.Where(recorded.Contains), recorded);
        Assert.Equal(order[^1], recorded[^1]);
        foreach (var state in states)
        {
            RestoreDisk(state);
            // The first run completes what the crash left open; the second shows that another
            // start does not deliver again.
            for (var run = 0; run < 2; run++)
            {
                Start();
                WaitFor(() => !HasReceipt);
                // A receipt or an earlier grant means that the player paid, so 100 diamonds are
                // due, and 0 otherwise.
                Assert.Equal(state.HasReceipt || state.IsGranted ? Diamonds : 0, Me.Diamonds);
                Assert.False(IsBlocked);
                Assert.Empty(Errors);
            }
        }
    }

    [Fact]
    public void Purchase_waits_without_stopping_the_game_while_another_program_blocks_the_receipts()
    {
        StartAsDeveloper();
        // A directory with the name of the receipts file keeps the game from putting its file
        // there.
        var obstacle = Directory.CreateDirectory(ReceiptsPath);
        var purchase = StartBuying(Product, PriceType.Store);
        WaitFor(() => TopScreen is TestStoreScreen);
        Click<TestStoreScreen>(store => store.payButton);
        // The file with the new content shows that the game has reached the blocked write, so the
        // obstacle is removed only while the purchase really waits for it.
        WaitFor(() => Directory.GetFiles(UserFolder, "test_store_receipts.next.*").Length > 0);
        obstacle.Delete();
        Assert.True(Finish(purchase).IsBought);
    }

    [Theory]
    [InlineData("cancel", "not been charged")]
    [InlineData("escape", "not been charged")]
    [InlineData("decline", "declined")]
    public void Unpaid_purchase_grants_nothing_and_the_next_one_works(string answer, string explanation)
    {
        StartAsDeveloper();
        var purchase = StartBuying(Product, PriceType.Store);
        WaitFor(() => TopScreen is TestStoreScreen);
        if (answer == "escape") Host.Keys.Press(Key.Escape);
        else Click<TestStoreScreen>(store => answer == "cancel" ? store.cancelButton : store.declineButton);

        Assert.False(Finish(purchase).IsBought);
        CloseNotice(explanation);
        Assert.Equal(0, Me.Diamonds);

        // A second purchase that succeeds shows that the refused one left no pending transaction
        // behind.
        Assert.True(Answer(store => store.payButton).IsBought);
        Assert.Equal(Diamonds, Me.Diamonds);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Pay_later_frees_the_game_and_delivers_once(bool restart)
    {
        StartAsDeveloper();
        Assert.False(Answer(store => store.payLaterButton).IsBought);
        CloseNotice("as soon as");

        // A second attempt is refused and must not replace the pending transaction.
        Assert.False(Buy(Product, PriceType.Store).IsBought);
        CloseNotice("as soon as");
        Assert.Equal(0, Me.Diamonds);

        if (restart) Restart();
        // The receipt disappears only after the late payment has been granted, with or without a
        // restart in between.
        WaitFor(() => !HasReceipt);
        Assert.Equal(Diamonds, Me.Diamonds);

        // A further start finds no receipt and must not add another 100.
        Restart();
        Assert.Equal(Diamonds, Me.Diamonds);
    }

    [Fact]
    public void Only_a_store_offer_that_nobody_waits_for_counts_as_interrupted()
    {
        StartAsDeveloper();
        var interrupted = new List<OfferResultSuccess>();
        new InterruptedInAppOfferReceiveObservable(Get<IInAppService>(), Get<IOffersService>()).Subscribe(interrupted.Add);
        // A free chest and a store purchase with a waiting caller are the two cases that must not
        // be reported.
        Assert.True(Buy("rare_chest", PriceType.Free).IsBought);
        Assert.True(Answer(store => store.payButton).IsBought);
        WaitFor(() => !HasReceipt);
        Assert.Empty(interrupted);

        // Paying later ends the caller's wait with a refusal, so nobody is waiting when the
        // payment arrives and the offer counts as interrupted.
        Answer(store => store.payLaterButton);
        WaitFor(() => !HasReceipt);
        Assert.Single(interrupted);
    }

    [Fact]
    public void Payment_without_a_stored_transaction_is_kept_and_covers_the_next_purchase()
    {
        // Written before Start, so the game finds a paid receipt that its progress knows nothing
        // about.
        File.WriteAllText(ReceiptsPath, $$"""[{"ProductId":"{{Product}}","TransactionId":"1","State":"Paid"}]""");
        Start();
        CloseNotice("could not be completed");
        Assert.Equal((0, true), (Me.Diamonds, HasReceipt));

        // No dialog is answered here: the payment already on file covers this purchase, which then
        // uses up the receipt.
        Assert.True(Buy(Product, PriceType.Store).IsBought);
        WaitFor(() => !HasReceipt);
        Assert.Equal(Diamonds, Me.Diamonds);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[{")]
    public void Damaged_receipts_are_kept_and_reported(string text)
    {
        File.WriteAllText(ReceiptsPath, text);
        Start();
        WaitFor(() => Host.Scenes.Find<ProgressWarning>() != null);
        Assert.Contains("purchases", Host.Scenes.Find<ProgressWarning>()!.messageLabel.Text);
        // The unreadable text is kept unchanged in a second file next to the receipts.
        Assert.Equal(text, File.ReadAllText($"{ReceiptsPath}.damaged"));
    }

    [Fact]
    public void Consumable_paid_during_a_restore_is_granted()
    {
        Start();
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        var service = (InAppServiceAbstract)Get<IInAppService>();
        var wasRestoring = false;
        // Notes the flag at the moment the price result is raised, as the restore may be over by
        // the time the test looks.
        Get<IPricesService>().PurchaseResult += _ => wasRestoring = service.IsRestoringPurchases;

        var purchase = StartBuying(Product, PriceType.Store);
        WaitFor(() => HasReceipt);
        service.RestorePurchases();
        // Hands over the paid product by hand while the restore is running, to force the overlap
        // of the two.
        service.OnProcessPurchase(new(service.GetProduct(Product)!));
        WaitFor(() => !HasReceipt);

        Assert.True(wasRestoring);
        Assert.True(Finish(purchase).IsBought);
        Assert.Equal(Diamonds, Me.Diamonds);
    }

    [Fact]
    public void Restore_after_lost_progress_returns_ad_removal_but_no_consumables()
    {
        Start();
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        Assert.IsType<OfferResultSuccess>(Finish(Get<IOffersService>().ReceiveAsync("no_ads", "shop")));
        Buy(Product, PriceType.Store);
        WaitFor(() => !HasReceipt);
        // Removes the preferences but leaves the receipts file, like a player who lost progress
        // but not the purchases.
        DeleteProgress();

        Start();
        Assert.False(Me.HasNoAds);
        // Not awaited, because the purchase ends in a notice that has to be closed first.
        Get<IOffersService>().ReceiveAsync("no_ads", "shop").Forget();
        CloseNotice("\"Restore purchases\"");
        Get<IInAppService>().RestorePurchases();
        Host.Step(2);

        // Ad removal is permanent and comes back; the diamonds were delivered and used up their
        // receipt, so they stay at 0.
        Assert.Equal((true, true, 0), (Me.HasNoAds, TarnWrapper.PurchasingManager.IsPremium(), Me.Diamonds));
    }

    // Only developers can choose how a payment ends.
    private void StartAsDeveloper() =>
        Start(_ => GameSettings.Current = GameSettings.Current with { IsDebugUser = true, HasDeveloperScreens = false });

    private BoughtData Answer(Func<TestStoreScreen, Button> button)
    {
        // The purchase is started but not finished before the click, since it waits for the answer
        // to the dialog.
        var purchase = StartBuying(Product, PriceType.Store);
        Click(button);
        return Finish(purchase);
    }

    private void CloseNotice(string explanation)
    {
        WaitFor(() => TopScreen is INoPurchaseScreen);
        Assert.Contains(Host.Scenes.Find<NoPurchaseLayout>()!.view.Texts, text => text.Text.Text.Contains(explanation));
        Click<NoPurchaseLayout>(screen => screen.continueButton);
        Host.Step(2);
        // The notice alone is not enough: input must be free and the service idle, or the next
        // purchase of a test would be refused.
        Assert.False(IsBlocked);
        Assert.False(Get<IInAppService>().IsPurchasing);
    }

    private DiskState ReadDisk()
    {
        // Forces pending preferences to disk, so that the file matches the progress of this frame
        // when it is read.
        Host.Preferences.Commit().Wait();
        return new DiskState(File.ReadAllText(Path.Combine(UserFolder, "preferences.json")), Receipts, HasReceipt,
            Me.Diamonds > 0);
    }

    private void RestoreDisk(DiskState state)
    {
        // Comes first because it also quits the game, which could otherwise write over the
        // restored files.
        DeleteProgress();
        File.WriteAllText(Path.Combine(UserFolder, "preferences.json"), state.Progress);
        File.WriteAllText(ReceiptsPath, state.Receipts);
    }

    private void DeleteProgress()
    {
        Quit();
        foreach (var file in Directory.GetFiles(UserFolder, "preferences*")) File.Delete(file);
    }

    private sealed record DiskState(string Progress, string Receipts, bool HasReceipt, bool IsGranted);
}
