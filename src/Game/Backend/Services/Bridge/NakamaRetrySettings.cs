using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Bridge;

/// <summary>
/// Waits a random time below a limit that doubles with every attempt, so that clients do not return all at once. Serves one
/// request.
/// </summary>
public sealed class NakamaRetrySettings(RetryHistory retryHistory) : IRetrySettings
{
    public int AttemptCount => retryHistory.Configuration.MaxAttempts;

    public int GetNextRetryInterval()
    {
        var (configuration, retries) = (retryHistory.Configuration, retryHistory.Retries);
        var backoff = (int)Math.Min(configuration.BaseDelayMs * Math.Pow(2, retries.Count), int.MaxValue);
        var retry = new RetryRecord(backoff, configuration.Jitter(retries, backoff, retryHistory.Random));
        retries.Add(retry);
        configuration.RetryListener?.Invoke(retries.Count, retry);
        return retry.JitterBackoff;
    }
}
