/*
 * Fills one popup with the texts, picture and button style of three kinds of data. Initialize runs
 * before every show and replaces the stored actions, while OnStarted subscribes the buttons until
 * the popup is destroyed. A click therefore looks up the action that is current at that moment.
 */
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Popups;

/// <summary>Asks a question or shows a message. A button runs its action, then closes the popup.</summary>
public sealed class ConfirmationLayout : BaseLayout, IInitializableLayout<BaseConfirmationLayoutData>
{
    public StatefulComponent view = null!;
    public Control defaultPicture = null!, customPicture = null!;

    private Action? confirmAction, cancelAction, closeAction;

    public override bool IsIndividual => false;

    public void Initialize(BaseConfirmationLayoutData data, CommonUiData commonUiData)
    {
        // A reused instance still holds the actions of its last show. The cases below set only
        // some of them, so without this an old one could run.
        confirmAction = cancelAction = closeAction = null;
        SetText(TextRole.Header, data.Header);
        SetText(TextRole.Description, data.Content);
        defaultPicture.Object.SetActive(data.Picture == null);
        customPicture.Object.SetActive(data.Picture != null);
        if (data.Picture != null) view.SetImage(ImageRole.Icon, data.Picture);
        // The three types are siblings, so the order of the cases does not matter.
        switch (data)
        {
            case ConfirmationLayoutData question:
                SetButtons(StateRole.Style1, question.Stay);
                SetText(TextRole.CancelText, question.Hide);
                (confirmAction, cancelAction) = (question.ContinueAction, question.CancelAction);
                break;
            case InformationLayoutData information:
                SetButtons(StateRole.Style2, information.Confirm);
                confirmAction = information.ConfirmAction;
                break;
            case HardInformationLayoutData information:
                SetButtons(StateRole.Style2, information.Confirm);
                (confirmAction, closeAction) = (information.ConfirmAction, information.CloseAction);
                break;
        }

        void SetText(TextRole role, string key) => view.SetText(role, commonUiData.LocalizationManager.GetLocalizedString(key));

        void SetButtons(StateRole style, string continueText)
        {
            view.SetState(style);
            SetText(TextRole.ContinueText, continueText);
            // If several buttons have this role, only the last is switched; if there is none,
            // nothing happens.
            view.GetButtons(ButtonRole.Close).LastOrDefault()?.Button.Object.SetActive(data.HasCloseButton);
        }
    }

    protected override void OnStarted()
    {
        CloseOnClick(ButtonRole.Continue, () => confirmAction);
        CloseOnClick(ButtonRole.Cancel, () => cancelAction);
        CloseOnClick(ButtonRole.Close, () => closeAction);
    }

    /// <summary>
    /// Takes a getter because the actions change with each show; a plain argument would freeze the
    /// value from the time of subscription. Clicks on a closed popup are ignored.
    /// </summary>
    private void CloseOnClick(ButtonRole role, Func<Action?> getAction) =>
        view.GetButtons(role).Select(button => button.OnClick).Merge().Where(_ => !IsClosed).Subscribe(_ =>
        {
            // Runs before Hide, so the popup is still open during the action. A null action only
            // closes it.
            if (getAction() is { } action) Host.Current.Log.RunGuarded(action);
            Hide().Forget();
        }).UntilDestroyed(this);
}
