using Skirmish.Data.Units;

namespace Skirmish.Playtest.Duels;

/// <summary>
/// Chooses a squad against a known enemy by simulating random squads and places. This stands for the judgement of a player who
/// has seen the enemy win. With each loss it compares more squads and considers one more unit.
/// </summary>
internal sealed class SquadPlanner(Log log, RandomSource random)
{
    public const int UnitsToChooseFrom = 6;
    private const int SquadsPerLoss = 12, MaxSquads = 60, FrontPlaces = 3;

    /// <param name="units">The player's own, the strongest first.</param>
    /// <returns>The units in the order of their places.</returns>
    public UpgradedUnitData[] Choose(
        IEnumerable<UpgradedUnitData> units, IEnumerable<UpgradedUnitData?> enemies, int losses)
    {
        UpgradedUnitData[] strongest = [.. units.Take(UnitsToChooseFrom + losses - 1)];
        UpgradedUnitData[] enemySquad = [.. enemies.OfType<UpgradedUnitData>()];
        return Enumerable.Range(0, Math.Min(SquadsPerLoss * losses, MaxSquads)).Select(_ => DrawSquad(strongest))
            .MaxBy(squad => GetHealthLead(squad, enemySquad))!;
    }

    /// <summary>Units with a short range go to the front.</summary>
    private UpgradedUnitData[] DrawSquad(UpgradedUnitData[] units)
    {
        var squad = Shuffle(units).Take(Duelists.SquadSize).OrderBy(unit => unit.AutoBattlerParameters.AttackRange.Value).ToArray();
        return [.. Shuffle(squad.Take(FrontPlaces)), .. Shuffle(squad.Skip(FrontPlaces))];
    }

    private IEnumerable<UpgradedUnitData> Shuffle(IEnumerable<UpgradedUnitData> units) => units.OrderBy(_ => random.Value);

    private float GetHealthLead(UpgradedUnitData[] squad, UpgradedUnitData[] enemies) =>
        Duel.Fight(random.Range(0, int.MaxValue), squad, enemies, log).Units.Keys
            .Sum(unit => unit.Group == 0 ? unit.Health : -unit.Health);
}
