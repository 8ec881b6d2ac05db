namespace Skirmish.Backend.Services;

public interface IRetrySettings
{
    /// <summary>How often a request is sent at most, including the first attempt.</summary>
    int AttemptCount { get; }

    /// <summary>Returns the milliseconds to wait before the next attempt.</summary>
    int GetNextRetryInterval();
}

public interface ISessionRefreshProvider
{
    Task Refresh(Session session);
}
