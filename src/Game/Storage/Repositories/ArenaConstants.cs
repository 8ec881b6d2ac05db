/*
 * Gives the daily and weekly cycles their fixed string names.
 */
namespace Skirmish.Storage.Repositories;

public static class ArenaConstants
{
    public const string DAILY_CYCLE_NAME = "daily";
    public const string WEEKLY_CYCLE_NAME = "weekly";
}
