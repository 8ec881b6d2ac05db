using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>The test store's checkout. Closing it without an answer cancels the purchase.</summary>
public sealed class TestStoreScreen : AsyncResultScreenAbstract<TestStoreAnswer>, IScreenData<BillingProduct>
{
    public Label productText = null!, priceText = null!;
    public Button payButton = null!, payLaterButton = null!, declineButton = null!, cancelButton = null!;

    private TestStoreAnswer answer;

    public void SetData(BillingProduct product)
    {
        (productText.Text, priceText.Text) = (product.Metadata.LocalizedTitle, product.Metadata.LocalizedPriceString);
        answer = TestStoreAnswer.Cancel;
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
        answer = choice;
        Navigation.Pop();
    }).UntilDisabled(this);
}
