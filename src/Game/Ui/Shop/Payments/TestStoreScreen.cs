/*
 * Shows a test order and returns the player's choice as the screen's result. SetData fills the
 * view and resets the answer, a button stores its choice and pops the screen, and OnHide then
 * delivers what is stored. Every way of closing thus ends the caller's wait through the same step.
 */
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>The test store's checkout. Closing it without an answer cancels the purchase.</summary>
public sealed class TestStoreScreen : AsyncResultScreenAbstract<TestStoreAnswer>, IScreenData<TestStoreOrder>
{
    public Label productText = null!, priceText = null!, noticeText = null!, creditText = null!;
    public Image productPicture = null!;
    public Control creditRow = null!;
    public Button payButton = null!, payLaterButton = null!, declineButton = null!, cancelButton = null!;

    /// <summary>
    /// What OnHide will deliver; it changes only in SetData and on a button click.
    /// </summary>
    private TestStoreAnswer answer;

    public void SetData(TestStoreOrder order)
    {
        // Without this reset, a choice made for an earlier order could be delivered for this one.
        answer = TestStoreAnswer.Cancel;
        productPicture.Sprite = Host.Current.Assets.Get<SpriteAtlas>("ShopAtlas")[order.Product.Id];
        productText.Text = order.Product.Metadata.LocalizedTitle;
        priceText.Text = order.Product.Metadata.LocalizedPriceString;

        // An order without credit is a developer's: it hides the credit row and offers the extra
        // outcomes, paying later and declining.
        var isDeveloper = order.Credit == null;
        creditText.Text = order.Credit ?? "";
        creditRow.Object.SetActive(!isDeveloper);
        payLaterButton.Object.SetActive(isDeveloper);
        declineButton.Object.SetActive(isDeveloper);
        // Once CoveredOn holds a day, paying is disabled, and an order with credit shows that day
        // in its notice.
        payButton.IsInteractable = order.CoveredOn == null;
        noticeText.Text = GetNotice(order);
    }

    /// <summary>
    /// The missing credit is checked first, so a developer's order gets the developer notice even
    /// if CoveredOn is set.
    /// </summary>
    private static string GetNotice(TestStoreOrder order)
    {
        var texts = TarnWrapper.LocalizationManager;
        var config = TestStoreConfig.Current;
        if (order.Credit == null) return texts.GetLocalizedString("test_store_developer_notice");
        return order.CoveredOn is { } day
            ? texts.Format("test_store_wait", day)
            : texts.Format("test_store_notice", config.CreditPerWeek, config.MaxCredit);
    }

    public override void OnHide()
    {
        base.OnHide();
        SetResult(answer);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Bind(payButton, TestStoreAnswer.Pay);
        Bind(payLaterButton, TestStoreAnswer.PayLater);
        Bind(declineButton, TestStoreAnswer.Decline);
        Bind(cancelButton, TestStoreAnswer.Cancel);
    }

    private void Bind(Button button, TestStoreAnswer choice) => button.OnClick.Subscribe(_ =>
    {
        // Must be stored before the pop, because OnHide reads it when the screen closes.
        answer = choice;
        Navigation.Pop();
    }).UntilDisabled(this);
}
