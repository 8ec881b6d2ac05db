using Skirmish.AutoBattle;
using Skirmish.Ui.Garage;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>The next level, as the entry screen shows it.</summary>
/// <param name="LevelNumber">Starts at 1.</param>
public sealed record AutoBattlerLayoutData(
    IAutoBattlerService AutoBattlerService, int LevelNumber, int EnemiesCombatPower, IReadOnlyList<UiUnitData> Units);
