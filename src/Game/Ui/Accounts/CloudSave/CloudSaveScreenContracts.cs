using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Lets the player choose between two saves. It has no way out without a choice.</summary>
public interface ICloudSaveUserChoiceScreen : IScreen, IScreenData<CloudSaveUserChoiceScreenData>
{
    /// <inheritdoc cref="ICloudSaveScreens.ChooseProgress"/>
    Task<IParameter> Result { get; }
}

/// <summary>Repeats which save continues and which one is deleted.</summary>
public interface ICloudSaveUserChoiceConfirmScreen : IScreen, IScreenData<CloudSaveUserChoiceConfirmScreenData>
{
    Task<bool> Result { get; }
}

/// <summary>Tells the player that the chosen save could not be applied.</summary>
public interface ICloudSaveUserChoiceErrorScreen : IScreen;

/// <summary>Covers the choice while it is applied.</summary>
public interface ICloudSaveOverlayScreen : IScreen;

/// <summary>Tells the player that a newer version of the game has saved the progress.</summary>
public interface ICloudSaveAppUpdateScreen : IScreen, IScreenData<CloudSaveAppUpdateScreenData>;

/// <param name="SyncTime">When the chosen save was uploaded. Local.</param>
/// <param name="StoragesData">The chosen save.</param>
/// <param name="DeletedSyncTime">When the other save was uploaded. Local.</param>
/// <param name="DeletedStoragesData">The other save.</param>
/// <param name="IsCloud">Whether the cloud save was chosen.</param>
public sealed record CloudSaveUserChoiceConfirmScreenData(
    DateTime SyncTime, IStorageData[] StoragesData, DateTime DeletedSyncTime, IStorageData[] DeletedStoragesData, bool IsCloud)
{
    /// <summary>The name of the player who owns the save. Empty if both saves belong to the same player.</summary>
    public string Player { get; init; } = "";

    /// <inheritdoc cref="Player"/>
    public string DeletedPlayer { get; init; } = "";
}
