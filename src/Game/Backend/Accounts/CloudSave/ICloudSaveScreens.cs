using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>What the cloud save shows to the player.</summary>
public interface ICloudSaveScreens
{
    /// <summary>Whether a screen is open. None is while the game loads.</summary>
    bool IsAnyOpen { get; }

    /// <summary>Whether a battle is open, in which the player can earn something without a click.</summary>
    bool IsInBattle { get; }

    /// <summary>Whether the menu is open with nothing above it, so that a restart of the game interrupts nothing.</summary>
    bool IsMenuIdle { get; }

    /// <summary>
    /// Whether a screen that a restart of the game may close is open with nothing above it: the shop, the result of a battle or the
    /// welcome of an event.
    /// </summary>
    bool IsClosableOpen { get; }

    /// <summary>Covers the game while a cloud save is loaded.</summary>
    Task ShowLoading(Func<Task> load);

    /// <summary>
    /// Lets the player choose between two saves and applies the choice. If the cloud save cannot be loaded, the player can choose
    /// again. Returns a <see cref="CloudSyncSelectedParameter"/> or a <see cref="LocalSyncSelectedParameter"/>.
    /// </summary>
    Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data);

    /// <summary>Tells the player that a newer version of the game has saved the progress.</summary>
    Task ShowAppUpdate(CloudSaveAppUpdateScreenData data);
}
