namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>A visual state: the changes that it makes, in order, and its parent states.</summary>
public sealed record StateReference(int Role) : BaseReference(Role)
{
    private readonly List<StateAnimationInfo> scheduledForPlaying = [], scheduledForStopping = [];

    public NodeData NodeData { get; } = new();

    public List<StateDescription> Description { get; init; } = [];

    public void ScheduleForPlaying(StateAnimationInfo info) => scheduledForPlaying.Add(info);
    public void ScheduleForStopping(StateAnimationInfo info) => scheduledForStopping.Add(info);

    public void HandleScheduledStates(StateProcessor processor)
    {
        foreach (var info in scheduledForPlaying) processor.Run(info);
        scheduledForPlaying.Clear();
        foreach (var info in scheduledForStopping) processor.Stop(info);
        scheduledForStopping.Clear();
    }
}

/// <summary>A state's place in the graph of states.</summary>
public sealed class NodeData
{
    public List<int> ParentRoles { get; } = [];
}

/// <summary>A phrase that a state writes into a label.</summary>
public readonly record struct StatePhraseReference(int Role, string Identificator, Label RichText)
{
    public string Value => RichText.Text;
}
