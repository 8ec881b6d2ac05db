namespace Skirmish.Ui.AutoBattle.Squads;

/// <summary>A command that selects a unit by id, or takes it back.</summary>
public interface ISelectCommand : IReactiveCommand<string>
{
    /// <summary>In the order of selection.</summary>
    IReadOnlyList<string> Selected { get; }

    bool IsSelected(string id);
}
