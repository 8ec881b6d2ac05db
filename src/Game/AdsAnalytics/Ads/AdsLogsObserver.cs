using Skirmish.Framework.Logging;

namespace Skirmish.AdsAnalytics.Ads;

public sealed class AdsLogsObserver : IDisposable
{
    private const string TAG = "Ads";

    private readonly IAdsService adsService;

    public AdsLogsObserver(IAdsService adsService)
    {
        this.adsService = adsService;
        adsService.OnRewardedRequested += LogRequest;
        adsService.OnRewardedResult += LogResult;
    }

    public void Dispose()
    {
        adsService.OnRewardedRequested -= LogRequest;
        adsService.OnRewardedResult -= LogResult;
    }

    private static void LogRequest(string placement) => DevLog.Log(TAG, $"OnRewardedRequested: {placement}");

    private static void LogResult(string placement, bool result) =>
        DevLog.Log(TAG, $"OnRewardedResult: placement={placement}, result={result}");
}
