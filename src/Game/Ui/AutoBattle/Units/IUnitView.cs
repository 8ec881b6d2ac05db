using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.Garage;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The card of a unit.</summary>
public interface IUnitView : IDisposable
{
    UiUnitData? Data { get; }

    void SetUnit(UiUnitData data);
}

/// <summary>A card that shows and changes whether its unit is selected.</summary>
public interface ISelectableView
{
    void SetCommand(ISelectCommand command);
}

/// <summary>A card with buttons that change the level of its unit.</summary>
public interface ILevelChangeView
{
    void SetCommands(IReactiveCommand<string> upCommand, IReactiveCommand<string> downCommand);
}

/// <summary>A list of cards. Emits each card that is removed.</summary>
public interface IUnitsView : IObservable<IUnitsView.Clean>, IDisposable
{
    /// <summary>The template of the list's cards.</summary>
    Component Prefab { get; }

    Transform Container { get; }
    IReadOnlyList<IUnitView> Views { get; }

    void AddView(IUnitView view);

    public readonly record struct Clean(IUnitView View);
}
