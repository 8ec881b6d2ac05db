using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Applies the choice after a confirmation. If that fails, the player can choose again.</summary>
public sealed class CloudSaveUserChoiceScreenController
    : AsyncResultScreenControllerAbstract<CloudSaveUserChoiceScreen, bool>, ICloudSaveUserChoiceScreen
{
    private CloudSaveUserChoiceScreenData data = null!;

    public void SetData(CloudSaveUserChoiceScreenData newData)
    {
        data = newData;
        Screen.SetData(data);
    }

    public override void OnFocus()
    {
        Screen.LocalButtonClick += OnLocalButtonClick;
        Screen.CloudButtonClick += OnCloudButtonClick;
    }

    public override void OnBlur()
    {
        Screen.LocalButtonClick -= OnLocalButtonClick;
        Screen.CloudButtonClick -= OnCloudButtonClick;
    }

    public override bool BackHandler() => false;

    private void OnLocalButtonClick() => ConfirmAction(new(data.DataLocal, data.DataCloud, IsCloudKept: false)).Forget();
    private void OnCloudButtonClick() => ConfirmAction(new(data.DataCloud, data.DataLocal, IsCloudKept: true)).Forget();

    private async Task ConfirmAction(CloudSaveUserChoiceConfirmScreenData choice)
    {
        var confirmation = await Navigation
            .PushSafe<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(choice, releaseOnHide: true);
        if (!await confirmation.Result) return;

        if (!await TryApply(choice.IsCloudKept))
        {
            await Navigation.PushSafe<ICloudSaveUserChoiceErrorScreen>(releaseOnHide: true);
            await Navigation.WaitEvent<ICloudSaveUserChoiceErrorScreen>(ScreenState.Hide);
            // The player can go on without the server, and the next sync asks again.
            if (choice.IsCloudKept) return;
        }
        await Navigation.CloseWhenOnTop(this);
        SetResult(choice.IsCloudKept);
    }

    private async Task<bool> TryApply(bool isCloud)
    {
        var overlay = await Navigation.PushSafe<ICloudSaveOverlayScreen>(releaseOnHide: true);
        try
        {
            await data.Apply(isCloud);
            return true;
        }
        catch (Exception error)
        {
            DevLog.LogError(ICloudSaveService.TAG, $"Error while activating sync: {error}");
            return false;
        }
        finally { await Navigation.CloseWhenOnTop(overlay); }
    }
}
