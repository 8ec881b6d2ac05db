/*
 * Lets tests decide whether the internet is reachable: they assign IsInternetReachable, or set
 * LateAnswer so that a check waits ten frames before it stores and returns that answer, while
 * Checks counts the checks, including that of Initialize.
 */
using Skirmish.Backend.Services;

namespace Skirmish.Game.Tests.Backend;

internal sealed class StubReachability : IInternetReachabilityService
{
    public event Action<bool>? InternetReachabilityChanged;

    public bool IsInternetReachable
    {
        get;
        set
        {
            field = value;
            // Raised even if the value stays the same.
            InternetReachabilityChanged?.Invoke(value);
        }
    } = true;

    public Task Initialize() => CheckInternetReachability();
    public int Checks { get; private set; }

    /// <summary>What a check finds out after a few frames; null if nothing changes.</summary>
    public bool? LateAnswer { get; set; }

    public async Task<bool> CheckInternetReachability()
    {
        Checks++;
        if (LateAnswer is not { } answer) return IsInternetReachable;
        await Frames.Wait(10);
        return IsInternetReachable = answer;
    }

    public void Dispose() { }
}
