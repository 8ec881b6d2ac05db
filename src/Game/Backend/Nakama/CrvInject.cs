namespace Skirmish.Backend.Nakama;

/// <summary>What the client's storage writes tell the server about this game.</summary>
public interface ICorvaneServices
{
    /// <summary>The game's id at the server.</summary>
    string AppKey { get; }

    string AppVersion { get; }
    string DeviceId { get; }

    /// <summary>The advertising id; null if the player has none.</summary>
    string? Idfa { get; }

    /// <summary>In seconds.</summary>
    int GetPlayingTime();

    int GetLevel();
}

/// <summary>Connects the client to the services that carry its calls. Both members are set before its first call.</summary>
public static class CrvInject
{
    private static readonly HostLocal<(ICorvaneServices? Services, ICrvMethodExecutor? MethodExecutor)> hooks =
        new(() => default);

    public static ICorvaneServices? Services
    {
        get => hooks.Value.Services;
        set => hooks.Value = hooks.Value with { Services = value };
    }

    public static ICrvMethodExecutor? MethodExecutor
    {
        get => hooks.Value.MethodExecutor;
        set => hooks.Value = hooks.Value with { MethodExecutor = value };
    }
}
