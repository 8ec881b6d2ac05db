/*
 * Displays the message that a newer version of the game is needed. The screens only turn clicks
 * into events and leave the reaction to whoever subscribes. The buttons are connected whenever a
 * screen is enabled and disconnected when it is disabled.
 */
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public class CloudSaveAppUpdateScreen : ScreenAbstract
{
    public Button button = null!;

    public event Action? SuccessButtonClick;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        button.OnClick.Subscribe(_ => SuccessButtonClick?.Invoke()).UntilDisabled(this);
    }
}

/// <summary>Without a store page, the player can close the screen.</summary>
public sealed class CloudSaveAppUpdateScreenLocalized : CloudSaveAppUpdateScreen
{
    public StatefulComponent component = null!;
    public Label headerText = null!, descriptionText = null!, continueText = null!;
    public Button closeButton = null!, deleteAccountButton = null!;

    public event Action? CloseButtonClick, DeleteAccountButtonClick;

    /// <summary>
    /// With a store page, the main button offers the update and the close button is hidden. Without
    /// one, the main button continues and the close button appears. The delete button depends on
    /// isDebugUser alone.
    /// </summary>
    public void Setup(bool hasStorePage, bool isDebugUser)
    {
        closeButton.Object.SetActive(!hasStorePage);
        deleteAccountButton.Object.SetActive(isDebugUser);
        headerText.Text = Localize(APP_UPDATE_HEADER_UPDATE);
        descriptionText.Text = Localize(hasStorePage ? APP_UPDATE_HEADER_TEXT_TOP : APP_UPDATE_HEADER_TEXT_BOT);
        continueText.Text = Localize(hasStorePage ? APP_UPDATE_HEADER_BUTTON_UPDATE : BUTTON_CONTINUE);
    }

    protected override void OnEnabled()
    {
        // The base class connects the main button, so without this call SuccessButtonClick would
        // not be raised.
        base.OnEnabled();
        closeButton.OnClick.Subscribe(_ => CloseButtonClick?.Invoke()).UntilDisabled(this);
        deleteAccountButton.OnClick.Subscribe(_ => DeleteAccountButtonClick?.Invoke()).UntilDisabled(this);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);
}
