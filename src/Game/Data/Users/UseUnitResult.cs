namespace Skirmish.Data.Users;

/// <summary>
/// Despite the names, <paramref name="PreviousUnitId"/> is the unit that joined the squad and <paramref name="CurrentUnitId"/>
/// the unit it replaced (empty if it took a free slot).
/// </summary>
public sealed record UseUnitResult(bool IsSwapped, string PreviousUnitId = "", string CurrentUnitId = "");
