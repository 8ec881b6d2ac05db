using Skirmish.Data.Users;

namespace Skirmish.Economy.Purchasing.Timers;

/// <summary>Stores when a product was last taken for an ad.</summary>
public sealed class TempTimeRepository(string id, IUserService userService)
{
    public void SetTime(int time) => userService.UpdateUserTimeData(new UserTimeData(id, time), isFree: false);
}
