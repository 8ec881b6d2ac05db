using Skirmish.Framework.SceneObjects;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Whether the player has left the game for another window. No periodic upload starts in the meantime.</summary>
public sealed class CloudSaveMonoEvents : Component
{
    public event Action<bool>? ApplicationPaused, ApplicationFocused;

    /// <summary>Game time stands still without the focus.</summary>
    public bool IsPaused => !HasFocus;

    public bool HasFocus { get; private set; } = true;

    public static CloudSaveMonoEvents Create()
    {
        var events = new SceneObject(nameof(CloudSaveMonoEvents)).AddComponent<CloudSaveMonoEvents>();
        events.Object.KeepAcrossSceneLoads();
        return events;
    }

    protected override void OnCreated()
    {
        Host.Current.IsFocused.Subscribe(isFocused =>
        {
            HasFocus = isFocused;
            ApplicationPaused?.Invoke(!isFocused);
            ApplicationFocused?.Invoke(isFocused);
        }).UntilDestroyed(this);
    }
}
