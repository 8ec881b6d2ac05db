/*
 * Provides an overlay screen that only overrides BackHandler, which returns false.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesOverlayScreen : ScreenAbstract, IRemoteServicesOverlayScreen
{
    public override bool BackHandler() => false;
}
