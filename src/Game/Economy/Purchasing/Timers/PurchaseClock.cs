namespace Skirmish.Economy.Purchasing.Timers;

/// <summary>UTC without the developers' shift, which purchase cooldowns use instead of the game clock.</summary>
public static class PurchaseClock
{
    private static readonly HostLocal<Func<DateTimeOffset>> source = new(() => () => DateTimeOffset.UtcNow);

    /// <summary>Whole seconds since 1970. They restart at 0 in 2038, because a negative number would count as damaged.</summary>
    public static int Now => (int)(source.Value().ToUnixTimeSeconds() & int.MaxValue);

    internal static void SetSource(Func<DateTimeOffset> utcNow) => source.Value = utcNow;
}
