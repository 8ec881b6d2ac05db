/*
 * Reports that the chosen save could not be applied and leads back. A click goes from the button
 * to a handler of the screen, which raises an event, and from there to the controller, which
 * navigates back. Both links are made in OnFocus and undone in OnBlur. The localized screen adds
 * the style and the texts.
 */
using System.Reactive.Disposables;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>A message with two buttons, which work only while the screen is focused.</summary>
public class CloudSaveUserChoiceErrorScreen : ScreenAbstract
{
    public Button buttonClose = null!, buttonContinue = null!;

    /// <summary>
    /// Holds the click subscriptions of the current focus; null until the first one.
    /// </summary>
    private IDisposable? clicks;

    public event Action? ButtonClickContinue, ButtonClickClose;

    public override void OnFocus()
    {
        base.OnFocus();
        // Groups both subscriptions, so that OnBlur can end them with one call.
        clicks = new CompositeDisposable(
            buttonClose.OnClick.Subscribe(_ => CloseButtonHandler()),
            buttonContinue.OnClick.Subscribe(_ => ContinueButtonHandler()));
    }

    public override void OnBlur()
    {
        base.OnBlur();
        // The null check covers a blur without an earlier focus. Disposing the same group again
        // has no effect.
        clicks?.Dispose();
    }

    /// <summary>
    /// Without a subscriber the event is null, and a click then does nothing.
    /// </summary>
    protected virtual void CloseButtonHandler() => ButtonClickClose?.Invoke();
    protected virtual void ContinueButtonHandler() => ButtonClickContinue?.Invoke();
}

public sealed class CloudSaveUserChoiceErrorScreenLocalized : CloudSaveUserChoiceErrorScreen
{
    public StatefulComponent component = null!;
    public Label headerText = null!, descriptionText = null!, actionText = null!;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        component.SetState(StateRole.Style2);
        // The texts are looked up each time the screen is enabled, not just once when it is
        // created.
        headerText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(CLOUD_SAVE_SELECT_ERROR_HEADER);
        descriptionText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(CLOUD_SAVE_SELECT_ERROR_TEXT);
        actionText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(BUTTON_CONTINUE);
    }
}

/// <summary>Both buttons lead back to the choice.</summary>
public class CloudSaveUserChoiceErrorScreenController<T> : ScreenControllerAbstract<T>, ICloudSaveUserChoiceErrorScreen
    where T : CloudSaveUserChoiceErrorScreen
{
    public override void OnFocus()
    {
        // Each handler added here must be removed in OnBlur. Otherwise a second focus would add it
        // again, and one click would go back twice.
        Screen.ButtonClickClose += CloseButtonHandler;
        Screen.ButtonClickContinue += ContinueButtonHandler;
    }

    public override void OnBlur()
    {
        Screen.ButtonClickClose -= CloseButtonHandler;
        Screen.ButtonClickContinue -= ContinueButtonHandler;
    }

    /// <summary>
    /// Both handlers are virtual, so a subclass can give one button another effect and leave the
    /// subscriptions as they are.
    /// </summary>
    protected virtual void CloseButtonHandler() => Navigation.Back();
    protected virtual void ContinueButtonHandler() => Navigation.Back();
}

public sealed class CloudSaveUserChoiceErrorScreenLocalizedController
    : CloudSaveUserChoiceErrorScreenController<CloudSaveUserChoiceErrorScreenLocalized>;
