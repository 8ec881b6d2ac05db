/*
 * Turns clicks on the buttons of two saves into two events for a controller. Focus subscribes to
 * the buttons and blur drops the subscriptions, so the button fields have to be set before the
 * focus. The derived screen fills one card per save and takes its buttons from them.
 */
using System.Reactive.Disposables;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Offers two saves. The buttons work only while the screen is focused.</summary>
public class CloudSaveUserChoiceScreen : ScreenAbstract
{
    public Button localButton = null!, cloudButton = null!;

    private IDisposable? clicks;

    public event Action? LocalButtonClick, CloudButtonClick;

    public override void OnFocus()
    {
        base.OnFocus();
        clicks = new CompositeDisposable(
            localButton.OnClick.Subscribe(_ => OnLocalButtonClick()), cloudButton.OnClick.Subscribe(_ => OnCloudButtonClick()));
    }

    public override void OnBlur()
    {
        base.OnBlur();
        clicks?.Dispose();
    }

    protected virtual void OnLocalButtonClick() => LocalButtonClick?.Invoke();
    protected virtual void OnCloudButtonClick() => CloudButtonClick?.Invoke();
}

/// <summary>Compares the two saves.</summary>
public sealed class CloudSaveUserChoiceScreenLocalized : CloudSaveUserChoiceScreen
{
    public SavedProgressCard local = null!, cloud = null!;

    /// <summary>Must be called before the screen is focused.</summary>
    public void Show(SavedProgress localSave, SavedProgress cloudSave)
    {
        // A card knows its visible button only after the comparison. With levels 12 and 9 and no
        // player names, local gives its recommended button and cloud its load button.
        local.Show(localSave, cloudSave);
        cloud.Show(cloudSave, localSave);
        (localButton, cloudButton) = (local.ActiveButton, cloud.ActiveButton);
    }
}
