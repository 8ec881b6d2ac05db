/*
 * Holds the buttons for trying out the ways to log in. The arrays group them so that a controller
 * can reset or disable a group at once. The continue button is in no group and has to be handled
 * on its own.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesDefineAuthScreen : ScreenAbstract
{
    public AuthProviderButton buttonLoginAuto = null!;
    public AuthProviderButton buttonLoginDevice = null!, buttonCheckDevice = null!, buttonDeleteDevice = null!;
    public AuthProviderButton buttonLoginPlatform = null!, buttonCheckPlatform = null!, buttonDeletePlatform = null!;
    public Button buttonContinue = null!;

    public AuthProviderButton[] NativeButtons => [buttonLoginAuto];
    public AuthProviderButton[] DeviceButtons => [buttonLoginDevice, buttonCheckDevice, buttonDeleteDevice];
    public AuthProviderButton[] PlatformButtons => [buttonLoginPlatform, buttonCheckPlatform, buttonDeletePlatform];
}
