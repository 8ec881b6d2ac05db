using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.InApp.TestStore;

/// <summary>The play money of the test store. It grows with time up to a limit and is saved with the player's progress.</summary>
public sealed class StoreCredit(IRepositoryService root, IDatetimeService clock)
{
    private const string EmptyTimeKey = "empty_time";

    // Times are in milliseconds, of which every cent takes a whole number.
    private const long Week = 7 * 24 * 60 * 60 * 1000;

    private readonly IRepositoryService repository = root.Inner("in_app_data")
        .Inner("store_credit", new SavedNumberConverter(long.MinValue, long.MaxValue)).Build();

    private static TestStoreConfig Config => TestStoreConfig.Current;

    /// <summary>Rounded down to cents.</summary>
    public decimal Balance
    {
        get
        {
            var now = Now;
            return Math.Max(0, Math.Floor((now - GetEmptyTime(now)) * 100 * Config.CreditPerWeek / Week) / 100);
        }
    }

    private long Now => clock.NowOffset.ToUnixTimeMilliseconds();

    /// <summary>Gives a new player the credit of the first week.</summary>
    public void Open()
    {
        if (repository.Load<long?>(EmptyTimeKey) == null) Charge(0);
    }

    public bool Covers(decimal price) => price <= Balance;

    /// <summary>The local time at which the credit covers the price.</summary>
    public DateTime GetDateOf(decimal price) =>
        DateTimeOffset.FromUnixTimeMilliseconds(GetTimeOf(price)).ToOffset(clock.NowOffset.Offset).DateTime;

    public void Charge(decimal price) => repository.Save(EmptyTimeKey, GetTimeOf(price));

    private static long TimeToEarn(decimal amount) => (long)Math.Ceiling(amount * Week / Config.CreditPerWeek);

    private long GetTimeOf(decimal price) => GetEmptyTime(Now) + TimeToEarn(price);

    // The time at which the balance was 0. Only a purchase changes it, so a wrong clock has no lasting effect. If it lies far in
    // the future, the clock is behind now or was ahead at the last purchase; then the player has the credit of a new one.
    private long GetEmptyTime(long now) => repository.Load<long?>(EmptyTimeKey) is { } time && time <= now + Week
        ? Math.Max(time, now - TimeToEarn(Config.MaxCredit))
        : now - Week;
}
