/*
 * Refuses Back, so that the player cannot close the overlay.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveOverlayScreen : ScreenAbstract, ICloudSaveOverlayScreen
{
    public override bool BackHandler() => false;
}
