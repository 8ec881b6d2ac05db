using Skirmish.Battle.Ai;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Tutorial;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data.Battles;
using static Skirmish.Battle.Map.LevelBehaviour;

namespace Skirmish.Battle.Map.Flow;

/// <summary>What a level adds to the normal rules.</summary>
/// <param name="CustomAiSettings">Replaces the AI settings that the battle is started with.</param>
public sealed record LevelScript(
    IReadOnlyList<BossFactory> Bosses, IReadOnlyList<IndividualsAiActions> AiActions, AiSettings? CustomAiSettings = null)
{
    public IReadOnlyList<BaseTutorialAction> TutorialActions { get; init; } = [];

    /// <summary>Entries that cannot be read are logged with their location and skipped.</summary>
    public static LevelScript Read(CoreLevelData level)
    {
        LogUnreadable(level.BossFactoriesData, "Boss", "the level");
        LogUnreadable(level.TutorialActionData, "Tutorial step", "the level");
        LogUnreadable(level.IndividualsAiActionsData, "AI script", "the level");
        foreach (var (index, entry) in level.IndividualsAiActionsData.Index())
        {
            if (entry is not IndividualsAiActions script) continue;
            LogUnreadable(script.Actions, "Action", $"AI script {index + 1}");
            if (PlayersSettings.Current.GetSettingsById(script.Owner.Id) == null)
                Host.Current.Log.Error($"AI script {index + 1} of the level is skipped: unknown owner \"{script.Owner}\".");
        }
        return new LevelScript(
            [.. level.BossFactoriesData.OfType<BossFactory>()],
            [.. level.IndividualsAiActionsData.OfType<IndividualsAiActions>()])
        {
            TutorialActions =
                [.. level.TutorialActionData.OfType<ITutorialActionData>().Select(new TutorialActionFactory().Create)],
        };
    }

    /// <summary>If an owner has several entries, the last one counts.</summary>
    public IReadOnlyList<BaseAiAction?> ActionsOf(Owner owner) =>
        AiActions.LastOrDefault(entry => entry.Owner == owner)?.Actions ?? [];

    // The converters read an unreadable entry as null.
    private static void LogUnreadable(IEnumerable<object?> entries, string kind, string container)
    {
        foreach (var (index, _) in entries.Index().Where(entry => entry.Item == null))
            Host.Current.Log.Error($"{kind} {index + 1} of {container} cannot be read and is skipped.");
    }
}
