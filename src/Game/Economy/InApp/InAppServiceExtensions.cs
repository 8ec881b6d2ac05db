/*
 * Turns the event-based initialization of the store service into tasks, in three layers. The
 * single attempt completes with the answer of the result event, the retry loop repeats that
 * attempt with a pause in between, and the last overload races the loop against a time limit. They
 * share no state of their own: IsInitialized on the service decides whether to go on.
 */
using Skirmish.Framework.Logging;
using static Skirmish.Economy.InApp.IInAppService;

namespace Skirmish.Economy.InApp;

public static class InAppServiceExtensions
{
    private const int MinRetryMilliseconds = 100;

    /// <summary>Makes one attempt. The task never completes if the store does not answer.</summary>
    public static Task<bool> InitializeAsync(this IInAppService service)
    {
        if (service.IsInitialized) return Task.FromResult(true);

        var answer = new TaskCompletionSource<bool>();
        // Subscribes before the call, so that an answer given inside Initialize is not lost.
        service.InitializeResult += OnResult;
        service.Initialize();
        return answer.Task;

        void OnResult(bool isInitialized)
        {
            // Each attempt has its own handler. One left subscribed would call SetResult again at
            // the next answer, which throws.
            service.InitializeResult -= OnResult;
            answer.SetResult(isInitialized);
        }
    }

    /// <summary>Retries until the store is initialized. The time is in milliseconds.</summary>
    public static async Task InitializeAsync(this IInAppService service, int retryTime)
    {
        for (var retry = 1; !service.IsInitialized; retry++)
        {
            try { await service.InitializeAsync(); }
            catch (Exception error) { DevLog.Log(TAG, error.Message); }

            if (service.IsInitialized) return;
            // Checked after the attempt, so a retry time of 0 still gets one attempt and then ends
            // the loop.
            if (retryTime < MinRetryMilliseconds)
            {
                DevLog.LogException(new ArgumentException("Too low retry time value. Retry time should be greater than 100 ms"));
                return;
            }

            await RealTime.Delay(retryTime / 1000.0);
            DevLog.Log(TAG, $"InAppService initialization retry: {retry}");
        }
    }

    /// <summary>Waits at most <paramref name="maxWaitTime"/> milliseconds and never fails. Retries continue afterwards.</summary>
    public static async Task InitializeAsync(this IInAppService service, int maxWaitTime, int retryTime)
    {
        var startTime = RealTime.Now;
        // WhenAny does not rethrow a failure of the task that ends first.
        await Task.WhenAny(RealTime.Delay(maxWaitTime / 1000.0), service.InitializeAsync(retryTime));
        if (!service.IsInitialized)
            DevLog.LogError(TAG, "InAppService initialization error: InAppService initialization timeout.");
        DevLog.LogFormat(LogLevel.Log, TAG, "InAppService initialized in {0} seconds", RealTime.Now - startTime);
    }
}
