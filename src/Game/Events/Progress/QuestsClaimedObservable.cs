/*
 * Emits 1 for each incoming quest id that the config lists, comparing case, or for every id if the
 * list is empty.
 */
namespace Skirmish.Events.Progress;

public sealed class QuestsClaimedObservable(AbstractQuestsProgressConfig config, IObservable<string> questIds)
    : ProgressObservable("Progress.QuestsClaimed")
{
    protected override IObservable<int> CreateSteps() =>
        questIds.Where(id => config.QuestIds.Length == 0 || config.QuestIds.Contains(id)).Select(_ => 1);

    protected override string DescribeStep(int step) => $"{step}";
}
