/*
 * Connects four event streams to four analytics calls: nickname changed, avatar changed, profile
 * screen opened and profile screen closed. Each goes through Report, so all of them send the same
 * pair of nickname and icon ID.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Profiles;
using Skirmish.Framework.Startup;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Screens;

namespace Skirmish.App.Observers;

/// <summary>Reports changes of the profile, and the opening and closing of its screen, to the analytics.</summary>
public sealed class UserProfileManagerObserver(
    IProfileManager profileManager, IUserProfileCustomizationAnalytics analytics, UiController uiController) : IInitializable
{
    public void Initialize()
    {
        // UiController offers separate streams for opened and closed screens; the declared types
        // select which one is meant.
        IObservable<BaseLayout> opened = uiController;
        IObservable<LayoutClosedEventData> closed = uiController;
        Report<string>(profileManager, analytics.TrackProfileNicknameChanged);
        Report<ProfileIconData>(profileManager, analytics.TrackProfileAvatarChanged);
        Report(opened.OfType<PlayerProfileLayout>(), analytics.TrackProfileLayoutOpened);
        Report(closed.Where(data => data.Layout is PlayerProfileLayout), analytics.TrackProfileLayoutClosed);
    }

    /// <summary>
    /// The event's own value is ignored. Nickname and icon are read from the manager when the event
    /// arrives, and a null nickname is sent as an empty string.
    /// </summary>
    private void Report<T>(IObservable<T> events, Action<string, string> track) =>
        events.Subscribe(_ => track(profileManager.Nickname ?? "", profileManager.Icon.IconId));
}
