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
            InternetReachabilityChanged?.Invoke(value);
        }
    } = true;

    public Task Initialize() => Task.CompletedTask;
    public Task<bool> CheckInternetReachability() => Task.FromResult(IsInternetReachable);
    public void Dispose() { }
}
