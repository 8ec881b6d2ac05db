/*
 * Records for each avatar whether the player has seen it and whether it is waiting to be shown.
 */
namespace Skirmish.Data.Profiles;

/// <summary>Tracks which unlocked avatars the player has not seen yet.</summary>
public sealed record IconsShownData(List<IconShownData> Icons);

public sealed class IconShownData(string iconId, bool hasBeenShowed, bool needToShow)
{
    public string IconId { get; } = iconId;
    public bool HasBeenShowed { get; private set; } = hasBeenShowed;
    public bool NeedToShow { get; private set; } = needToShow;

    /// <summary>
    /// Sets both flags together, so that a seen avatar does not stay pending.
    /// </summary>
    public void ShowIcon() => (HasBeenShowed, NeedToShow) = (true, false);

    public void SetNeedToShow() => NeedToShow = true;
}
