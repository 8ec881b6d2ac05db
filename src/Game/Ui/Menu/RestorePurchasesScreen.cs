/*
 * Passes the player's answer from the confirmation screen to the store. Either answer gets the
 * base handling first, and only a yes then starts the restore.
 */
using Skirmish.Economy.InApp;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>Asks whether to restore the player's purchases.</summary>
public sealed class RestorePurchasesScreen : ConfirmationScreenAbstract;

public sealed class RestorePurchasesScreenController(IInAppService store)
    : ConfirmationScreenControllerAbstract<RestorePurchasesScreen>
{
    protected override void ResultSelectedHandler(bool result)
    {
        base.ResultSelectedHandler(result);
        if (result) store.RestorePurchases();
    }
}
