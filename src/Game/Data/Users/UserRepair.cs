/*
 * Edits a loaded record in place, so that later code finds unique ids, level counts of at least 0
 * and a squad of owned, known units with one per unit type. Initialize runs RepairProgress and
 * then RepairUnits within one change, so nothing is saved if either of them throws.
 */
using Skirmish.Data.Units;

namespace Skirmish.Data.Users;

/// <summary>Makes a saved record valid for the current content. Records of unknown units are kept, outside the squad.</summary>
internal static class UserRepair
{
    private const string OldHovercraftId = "Waterfowl", HovercraftId = nameof(UnitType.Hovercraft);

    public static void RepairUnits(User user, IReadOnlyDictionary<string, UnitData> definitions, Func<UserUnit[]> getStartUnits)
    {
        // The order matters: the rename can create a second Hovercraft entry, which the merge
        // joins, and the squad check needs the merge to have removed null entries.
        RenameHovercraft(user);
        MergeDuplicates(user);
        user.selectedUserUnits = ValidSquad(user.selectedUserUnits);
        if (user.selectedUserUnits.Count > 0) return;

        // A start unit recorded at level 0 is not owned, so it is added as a second entry. The
        // merge then turns level 0 with 30 tokens and level 1 with none into level 1 with 30
        // tokens.
        user.allUserUnits.units.AddRange(getStartUnits().Where(start => !Owns(start.Id)));
        MergeDuplicates(user);
        user.selectedUserUnits = ValidSquad(user.allUserUnits.units.Select(unit => unit.Id));
        if (user.selectedUserUnits.Count == 0)
            throw new AssetException("\"config/meta_config.json\" has no known unit of level 1 or higher in 'startUnits'.");

        bool Owns(string id) => user.allUserUnits.units.Exists(unit => unit.Id == id && unit.Level > 0);

        // The first id of a unit type wins, so earlier slots have priority. Owns comes first
        // because it rejects a null id, on which ContainsKey would throw.
        List<string> ValidSquad(IEnumerable<string> ids) =>
            [.. ids.Where(id => Owns(id) && definitions.ContainsKey(id)).DistinctBy(id => definitions[id].UnitType)];
    }

    /// <summary>Merges repeated entries and raises negative level numbers, which other code does not expect.</summary>
    public static void RepairProgress(User user)
    {
        user.AvailableLevelChests.levelChests.RemoveAll(chest => chest is null);
        (user.TutorialLevelIndex, user.LevelIndex) = (Math.Max(user.TutorialLevelIndex, 0), Math.Max(user.LevelIndex, 0));
        // Repeated keys are added up, whereas loot sequences keep the furthest index and time
        // entries the latest time.
        user.lootBoxKeys = Merge(
            user.lootBoxKeys, key => key.Id, keys => new() { Id = keys.Key!, Count = Sum(keys, key => key.Count) });
        user.lootSequences = Merge(
            user.lootSequences, sequence => sequence.Id, sequences => sequences.MaxBy(sequence => sequence.LootIndex)!);
        user.adTimeData = Merge(user.adTimeData, time => time.Id, times => times.MaxBy(time => time.LastTime)!);
        user.freeTimeData = Merge(user.freeTimeData, time => time.Id, times => times.MaxBy(time => time.LastTime)!);

        static List<T> Merge<T>(List<T> entries, Func<T, string?> getId, Func<IGrouping<string?, T>, T> merge) =>
            [.. entries.Where(entry => entry is not null && getId(entry) != null).GroupBy(getId).Select(merge)];
    }

    /// <summary>
    /// Adds as long and then caps, so two entries of 2,000,000,000 give int.MaxValue.
    /// </summary>
    private static int Sum<T>(IEnumerable<T> entries, Func<T, long> getAmount) => int.CreateSaturating(entries.Sum(getAmount));

    private static void RenameHovercraft(User user)
    {
        if (user.selectedUserUnits.Remove(OldHovercraftId)) user.selectedUserUnits.Add(HovercraftId);
        var units = user.allUserUnits.units;
        // The list can still hold null entries here, because the merge runs later.
        var index = units.FindIndex(unit => unit?.Id == OldHovercraftId);
        if (index >= 0) units[index] = new UserUnit(HovercraftId, units[index].Level);
    }

    private static void MergeDuplicates(User user) => user.allUserUnits.units =
    [
        .. user.allUserUnits.units.Where(unit => unit?.Id != null).GroupBy(unit => unit.Id)
            .Select(records => new UserUnit(records.Key, records.Max(unit => unit.Level), Sum(records, unit => unit.Tokens))),
    ];
}
