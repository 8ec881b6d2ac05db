/*
 * Maps the capital letters of a drawing to the level records that they stand for. TryAdd matches
 * one line against the known forms and stores a function for its letter; ElementAt later calls
 * that function with the hex of a drawn cell. All letters therefore have to be added before the
 * cells are checked with Defines or converted.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Levels;

/// <summary>Parses the lines that define the drawing's capital letters.</summary>
internal sealed partial class Legend
{
    private const int SquadsMask = 1 << CoreConstants.UNIT_LAYER;
    private const float DroneEscortRange = 2.2f;

    /// <summary>
    /// Holds functions instead of records, because one letter can be drawn on several hexes and
    /// each needs a record of its own.
    /// </summary>
    private readonly Dictionary<char, Func<Hex, object?>> elements = [];

    public bool Defines(char symbol) => elements.ContainsKey(symbol);

    /// <summary>Returns the level record of a cell, or null for a waypoint and for a symbol without a line.</summary>
    public object? ElementAt(Cell cell) => elements.GetValueOrDefault(cell.Symbol)?.Invoke(cell.Hex);

    public bool TryAdd(string line)
    {
        // False hands the line back to the caller, which may know another form for it.
        if (LinePattern().Match(line) is not { Success: true, Groups: var groups }) return false;
        // A later line for the same letter replaces the earlier one. A waypoint is stored too, so
        // Defines accepts its letter although it yields no record.
        elements[line[0]] = hex => groups["id"].Value switch
        {
            "waypoint" => null,
            "Barricade" => new DamageableObstacleData("Barricade", hex, Number("value"), Angle: 0),
            "SquadBonus" => new NeutralUnitBonusData("SquadBonus", hex, SquadsMask, Number("value")),
            "PowerBonus" => new UnitPowerBonusData("PowerBonus", hex, SquadsMask, Number("value"),
                groups["operation"].Value == "x" ? Operations.Multiplication : Operations.Plus),
            "DroneBonus" => new BuildingDefenderBonusData("DroneBonus", hex, SquadsMask, DamageValue: 1,
                float.Parse(groups["range"].Value, CultureInfo.InvariantCulture), DroneEscortRange),
            var id => new BuildingData(id, hex, Number("start"), Number("max", 50), groups["owner"].Value, Number("shot")),
        };
        return true;

        int Number(string name, int fallback = 0) => groups[name].Success ? int.Parse(groups[name].Value) : fallback;
    }

    /// <summary>
    /// Spaces are escaped because the option ignores plain ones. The lookahead stops a malformed
    /// line such as "A: SquadBonus player 5" from passing as a building with the id SquadBonus. Six
    /// digits at most keep the numbers within an int.
    /// </summary>
    [GeneratedRegex("""
        ^[A-Z]:\ (
            (?<id>waypoint)
          | (?<id>Barricade|SquadBonus)\ (?<value>\d{1,6})
          | (?<id>PowerBonus)\ (?<operation>[+x])(?<value>\d{1,6})
          | (?<id>DroneBonus)\ range\ (?<range>\d+(\.\d+)?)
          | (?!waypoint|Barricade|\w+Bonus)(?<id>\w+)\ (?<owner>\w+)\ (?<start>\d{1,6})(/(?<max>\d{1,6}))?
                (\ shot\ (?<shot>\d{1,6}))?
        )$
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex LinePattern();
}
