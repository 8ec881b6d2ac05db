using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Bridge;

/// <summary>
/// Waits a random time below a limit that doubles with every attempt, so that clients do not return all at once. Serves one
/// request.
/// </summary>
public sealed class NakamaRetrySettings(RetryHistory retryHistory) : IRetrySettings
{
    private readonly RetryHistory _history = retryHistory;

    public int AttemptCount => _history.Configuration.MaxAttempts;

    public int GetNextRetryInterval()
    {
        var (configuration, retries) = (_history.Configuration, _history.Retries);
        var backoff = (int)Math.Min(configuration.BaseDelayMs * Math.Pow(2, retries.Count), int.MaxValue);
        var retry = new RetryRecord(backoff, configuration.Jitter(retries, backoff, _history.Random));
        retries.Add(retry);
        configuration.RetryListener?.Invoke(retries.Count, retry);
        return retry.JitterBackoff;
    }
}
