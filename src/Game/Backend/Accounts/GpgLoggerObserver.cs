using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts;

/// <summary>Switches the log of the platform account with a tag of the game's log.</summary>
public sealed class GpgLoggerObserver(IPlatformAccount platform) : IDisposable
{
    public const string Tag = "RemoteServices.GpgLogger";

    private readonly IDisposable subscription =
        Frames.Watch(() => DevLog.Tags.GetValueOrDefault(Tag)).Subscribe(isOn => platform.IsLogEnabled = isOn);

    public void Dispose() => subscription.Dispose();
}
