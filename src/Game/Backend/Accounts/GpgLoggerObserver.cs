using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts;

/// <summary>Switches the log of the platform account with a tag of the game's log.</summary>
public sealed class GpgLoggerObserver : IDisposable
{
    public const string Tag = "RemoteServices.GpgLogger";

    private readonly IPlatformAccount platform;
    private readonly IDisposable subscription;

    public GpgLoggerObserver(IPlatformAccount platform)
    {
        this.platform = platform;
        subscription = Frames.Watch(() => DevLog.Tags.GetValueOrDefault(Tag)).Subscribe(ChangeLogsState);
    }

    public void Dispose() => subscription.Dispose();

    private void ChangeLogsState(bool isEnabled) => platform.IsLogEnabled = isEnabled;
}
