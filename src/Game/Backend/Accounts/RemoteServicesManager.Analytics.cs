/*
 * Turns the log-in and log-out results that the manager's constructor subscribes to into analytics
 * events. IsLoggingIn and IsLoggingOut, which are set while the player changes the account, decide
 * between the "manual" and "auto" event names. The error text carries the outcome through these
 * methods: null means success and an empty text a refusal.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;

namespace Skirmish.Backend.Accounts;

public sealed partial class RemoteServicesManager
{
    private const string NONE = "none", TYPE_MANUAL = "manual", TYPE_AUTO = "auto";

    // A failed log-in that the player did not ask for is not reported.
    private void TrackEventLogin(IRemoteServicesLoginResult result)
    {
        var error = (result as RemoteServicesLoginResultFail)?.Error;
        if (error == null)
        {
            // Runs for automatic log-ins too, as each success can bring another account id.
            UpdateAnalyticsUserId();
            remoteServices.UpdateLangTag().Forget();
        }
        if (error == null || IsLoggingIn) TrackEvent("auth_login_", IsLoggingIn, result.PlatformType, error);
    }

    private void TrackEventLogout(IRemoteServicesLogoutResult result)
    {
        // After a sign-out, the game uses this computer's own account.
        if (result is RemoteServicesLogoutResultSuccess) UpdateAnalyticsUserId();
        TrackEvent("auth_logout_", IsLoggingOut, result.PlatformType, (result as RemoteServicesLogoutResultFail)?.Error);
    }

    // Sent with the analytics events of the cloud save.
    private void UpdateAnalyticsUserId() => TarnWrapper.AnalyticsManager.UserId = remoteServices.CurrentAccountId;

    private void TrackEvent(string eventName, bool isManual, RemoteServicesPlatformType platformType, string? error)
    {
        // Only the event is dropped. The caller has already updated the user id.
        if (platformType == RemoteServicesPlatformType.Unsupported) return;
        // A manual log-in that the server refuses is sent as "auth_login_manual" with the result
        // "refused"; any other error is sent as its own text.
        analytics.TrackEvent(eventName + (isManual ? TYPE_MANUAL : TYPE_AUTO), new()
        {
            ["platform_id"] = OrNone(remoteServices.AuthProviderPlatform?.UserId),
            ["device_id"] = OrNone(remoteServices.AuthProviderDevice?.UserId),
            ["crv_id"] = OrNone(remoteServices.Account?.User?.Id),
            ["platform_type"] = platformType.ToString().ToLowerInvariant(),
            ["result"] = error == "" ? "refused" : error ?? "success",
        });
    }

    private static string OrNone(string? id) => string.IsNullOrEmpty(id) ? NONE : id;
}
