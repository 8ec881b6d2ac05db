/*
 * Reports what the player does with the profile as one "personalization" event. The public methods
 * only choose the text that tells the actions apart, and Track adds the nickname and avatar as
 * JSON and sends it.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher;

namespace Skirmish.AdsAnalytics.Features;

public interface IUserProfileCustomizationAnalytics
{
    void TrackProfileLayoutOpened(string nickname, string avatarId);
    void TrackProfileLayoutClosed(string nickname, string avatarId);
    void TrackProfileNicknameChanged(string nickname, string avatarId);
    void TrackProfileAvatarChanged(string nickname, string avatarId);
}

public sealed class UserProfileCustomizationAnalytics : IUserProfileCustomizationAnalytics
{
    public void TrackProfileLayoutOpened(string nickname, string avatarId) => Track("show", nickname, avatarId);
    public void TrackProfileLayoutClosed(string nickname, string avatarId) => Track("closed", nickname, avatarId);
    public void TrackProfileNicknameChanged(string nickname, string avatarId) => Track("change_name", nickname, avatarId);
    public void TrackProfileAvatarChanged(string nickname, string avatarId) => Track("change_avatar", nickname, avatarId);

    /// <summary>
    /// The manager is read from TarnWrapper on each call, so creating this class does not touch it.
    /// </summary>
    private static void Track(string eventType, string nickname, string avatarId)
    {
        // There is no field for the previous value, so a change shows only in comparison with
        // earlier events.
        var profile = new JObject { ["nickname"] = nickname, ["current_avatar_id"] = avatarId };
        TarnWrapper.AnalyticsManager.TrackEvent("personalization", 0, 0, eventType, profile.ToCompactJson());
    }
}
