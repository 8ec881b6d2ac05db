namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>The questions of the cloud save to the player.</summary>
public interface ICloudSaveScreens
{
    /// <summary>
    /// Lets the player choose between two saves and applies the choice. If the cloud save cannot be loaded, the player can choose
    /// again. Returns whether the cloud save was chosen.
    /// </summary>
    /// <param name="local">The save on this computer.</param>
    /// <param name="cloud">The save on the server.</param>
    /// <param name="apply">Receives whether the cloud save was chosen.</param>
    Task<bool> ChooseProgress(SavedProgress local, SavedProgress cloud, Func<bool, Task> apply);

    /// <summary>Tells the player that a newer version of the game has saved the progress.</summary>
    Task ShowAppUpdate();
}
