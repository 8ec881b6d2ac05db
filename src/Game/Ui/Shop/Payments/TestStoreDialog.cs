using Skirmish.Economy.InApp.TestStore;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

public sealed class TestStoreDialog(INavigation navigation) : ITestStoreDialog
{
    public async Task<TestStoreAnswer> Ask(TestStoreOrder order)
    {
        var screen = await navigation.PushSafe<TestStoreScreen, TestStoreOrder>(order);
        var answer = await screen.Result;

        // The screen sets its result while the navigation is still closing it.
        await Frames.Next();
        return answer;
    }
}
