using System.Runtime.Serialization;

namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>A visual state: the changes that it makes, in order, and its parent states.</summary>
public sealed record StateReference([property: Role(typeof(StateRoleAttribute))] int Role) : RoleReference
{
    private readonly List<StateAnimationInfo> scheduledForPlaying = [], scheduledForStopping = [];

    public NodeData NodeData { get; } = new();

    public List<StateDescription> Description { get; init; } = [];

    /// <summary>Another state of the view has the same role, so that one of them is never applied.</summary>
    public bool HasDuplicateRole { get; set; }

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
    /// <summary>Where an editor draws the node.</summary>
    public Vector2 Position { get; set; }

    /// <summary>In old data, the only parent if <see cref="HasParent"/> is set.</summary>
    public int ParentRole { get; set; }
    public bool HasParent { get; set; }

    public List<int> ParentRoles { get; } = [];

    [OnDeserialized]
    private void AddOldParent(StreamingContext context)
    {
        if (HasParent && !ParentRoles.Contains(ParentRole)) ParentRoles.Add(ParentRole);
    }
}

/// <summary>A phrase that a state writes into a label.</summary>
public readonly record struct StatePhraseReference(int Role, string Identificator, Label RichText)
{
    public string Value => RichText.Text;
}
