using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>The questions of the cloud save to the player.</summary>
public interface ICloudSaveScreens
{
    /// <summary>
    /// Lets the player choose between two saves and applies the choice. If the cloud save cannot be loaded, the player can choose
    /// again. Returns a <see cref="CloudSyncSelectedParameter"/> or a <see cref="LocalSyncSelectedParameter"/>.
    /// </summary>
    Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data);

    /// <summary>Tells the player that a newer version of the game has saved the progress.</summary>
    Task ShowAppUpdate(CloudSaveAppUpdateScreenData data);
}
