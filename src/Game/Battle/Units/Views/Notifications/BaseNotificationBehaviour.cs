/*
 * Spawns popups from prefabs that are looked up by name. Spawn reads PopupName, gets the prefab
 * through LoadPrefab, rents an instance from EffectPool and initializes it with text, anchor and
 * accent. Subclasses choose the popup by overriding PopupName. The prefab cache is shared by all
 * instances within a host.
 */
using Skirmish.Framework.Tools;

namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Shows floating texts above an object.</summary>
public class BaseNotificationBehaviour : Component
{
    protected const string SIMPLE_DAMAGE_TEXT = "DamagePopupText";

    private static readonly string textPrefabPath = AssetPathUtils.Combine("Ui", "Common");
    private static readonly HostLocal<Dictionary<string, NotificationPopupText>> textPrefabs = new(() => []);

    /// <summary>Where popups start; defaults to this object.</summary>
    public Transform? parent;

    public PopupAccent? popupAccent;

    protected virtual string PopupName => SIMPLE_DAMAGE_TEXT;

    public void Spawn(string notificationText) => EffectPool.Rent(LoadPrefab(PopupName))
        ?.Initialize(notificationText, parent ?? Transform, popupAccent);

    /// <summary>
    /// Loads the prefab ahead of the first popup; a name that PopupName returns later is loaded on
    /// first use.
    /// </summary>
    protected override void OnStarted() => LoadPrefab(PopupName);

    private static NotificationPopupText LoadPrefab(string popupName)
    {
        if (textPrefabs.Value.TryGetValue(popupName, out var prefab)) return prefab;
        return textPrefabs.Value[popupName] =
            Host.Current.Assets.Get<NotificationPopupText>(AssetPathUtils.Combine(textPrefabPath, popupName));
    }
}
