using Skirmish.Battle.Ai;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Tutorial;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data;

namespace Skirmish.Battle.Map.Flow;

/// <summary>What a level adds to the normal rules.</summary>
/// <param name="CustomAiSettings">Replaces the AI settings that the battle is started with.</param>
public sealed record LevelScript(
    IReadOnlyList<BossFactory> Bosses, IReadOnlyList<IndividualsAiActions> AiActions, AiSettings? CustomAiSettings = null)
{
    public IReadOnlyList<BaseTutorialAction> TutorialActions { get; init; } = [];

    /// <summary>Entries that could not be read were logged by their converter and are left out.</summary>
    public static LevelScript Read(CoreLevelData level)
    {
        foreach (var (index, entry) in level.IndividualsAiActionsData.Index())
            if (entry is IndividualsAiActions { Owner.Id: var id } && PlayersSettings.Current.GetSettingsById(id) == null)
                Host.Current.Log.Error($"AI script {index + 1} of the level is skipped: unknown owner \"{id}\".");
        foreach (var (index, _) in level.TutorialActionData.Index().Where(step => step.Item == null))
            Host.Current.Log.Error($"Tutorial step {index + 1} of the level cannot be read and is skipped.");
        return new LevelScript(
            [.. level.BossFactoriesData.OfType<BossFactory>()],
            [.. level.IndividualsAiActionsData.OfType<IndividualsAiActions>()])
        {
            TutorialActions = [.. level.TutorialActionData.OfType<ITutorialActionData>()
                .Select(new TutorialActionFactory().Create)],
        };
    }

    /// <summary>If an owner has several entries, the last one counts.</summary>
    public IReadOnlyList<BaseAiAction?> ActionsOf(Owner owner) =>
        AiActions.LastOrDefault(entry => entry.Owner == owner)?.Actions ?? [];
}
