using Skirmish.Ui.Toolkit.Stateful.States;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Toolkit.Stateful;

public sealed partial class StatefulComponent : IStateOwner<StateRole>
{
    private readonly List<StateGroup<StateRole>> groups = [];
    private StateProcessor? processor;

    public List<StateReference> States { get; } = [];

    public StateReference? InitialState { get; private set; }

    public bool ApplyInitialStateWhenEnabled { get; set; }

    public bool LocalizeWhenEnabled { get; set; }

    /// <summary>The role of every state that was applied, except as a parent.</summary>
    public List<int> StateHistory { get; set; } = [];

    /// <summary>The phrases that the states write into labels, for <see cref="CopyLocalization"/>.</summary>
    public List<StatePhraseReference> PhrasesFromStates { get; } = [];

    private StateProcessor Processor => processor ??= new StateProcessor(this);

    public bool HasState(int role) => FindState(role) != null;

    /// <summary>Applies the first state with the role. Returns the seconds until its non-looping clips end.</summary>
    public float SetState(int role)
    {
        if (FindState(role) is { } state) return ApplyState(state);
        LogMissing<StateReference>(role);
        return 0;
    }

    public float ApplyState(StateReference state)
    {
        StateHistory.Add(state.Role);
        return Processor.Apply(state);
    }

    /// <summary>
    /// Declares states that exclude each other. The view looks like the first one until a state is set. Groups are independent:
    /// setting a rarity does not change a part that follows "locked".
    /// </summary>
    public StatefulComponent WithStates(params StateRole[] roles)
    {
        var group = new StateGroup<StateRole>(roles);
        groups.Add(group);
        foreach (var role in roles)
            WithState(role, new StateDescription
            {
                Type = StateDescriptionTargetType.EngineEvent,
                EngineEvent = () => group.Enter(role),
            });
        return this;
    }

    /// <summary>Adds one-way changes to a state, such as starting a clip. Other states do not undo them.</summary>
    public StatefulComponent WithState(StateRole role, params ReadOnlySpan<StateDescription> changes)
    {
        GetOrAddState(role).Description.AddRange(changes);
        foreach (var change in changes)
            if (change is { RichTextImpact: RichTextImpactType.SetPhrase, RichText: { } label })
                PhrasesFromStates.Add(new StatePhraseReference((int)role, change.RichTextPhraseCode, label));
        return this;
    }

    /// <summary>Makes a state apply its parents first, so that it only lists what differs from them.</summary>
    public StatefulComponent WithParents(StateRole role, params StateRole[] parents)
    {
        GetOrAddState(role).NodeData.ParentRoles.AddRange(parents.Cast<int>());
        return this;
    }

    /// <summary>Applies a state every time the view is enabled.</summary>
    public StatefulComponent WithInitialState(StateRole role)
    {
        InitialState = GetOrAddState(role);
        ApplyInitialStateWhenEnabled = true;
        return this;
    }

    bool IStateOwner<StateRole>.TryBind(StateBinding<StateRole> binding) => groups.Count(group => group.TryBind(binding)) > 0;

    internal StateReference? FindState(int role)
    {
        foreach (var state in States)
            if (state.Role == role) return state;
        return null;
    }

    protected override void OnEnabled()
    {
        if (ApplyInitialStateWhenEnabled && InitialState != null) ApplyState(InitialState);
    }

    protected override void OnUpdate() => Processor.OnUpdate();

    protected override void OnDestroyed() => processor = null;

    private StateReference GetOrAddState(StateRole role)
    {
        if (!HasState((int)role)) States.Add(new StateReference((int)role));
        return FindState((int)role)!;
    }
}
