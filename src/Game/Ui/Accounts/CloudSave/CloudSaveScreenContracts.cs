using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Lets the player choose between two saves. It has no way out without a choice.</summary>
public interface ICloudSaveUserChoiceScreen : IScreen, IScreenData<CloudSaveUserChoiceScreenData>
{
    /// <summary>Whether the cloud save was chosen. Completes after the choice has been applied.</summary>
    Task<bool> Result { get; }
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
public interface ICloudSaveAppUpdateScreen : IScreen
{
    /// <summary>Completes when the screen has closed.</summary>
    Task<bool> Result { get; }
}

/// <param name="DataLocal">The save on this computer.</param>
/// <param name="DataCloud">The save on the server.</param>
/// <param name="Apply">Receives whether the cloud save was chosen.</param>
public sealed record CloudSaveUserChoiceScreenData(SavedProgress DataLocal, SavedProgress DataCloud, Func<bool, Task> Apply);

public sealed record CloudSaveUserChoiceConfirmScreenData(SavedProgress Kept, SavedProgress Deleted, bool IsCloudKept);
