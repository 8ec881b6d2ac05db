using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Tutorial;

/// <summary>The running battle, as every tutorial step receives it.</summary>
public readonly record struct TutorialActionData(
    Owner PlayerOwner,
    CanvasRoot Canvas,
    Camera Camera,
    MapBehaviour Map,
    Pathfinding Pathfinding,
    PlayerInput PlayerInput,
    UnitsObserver UnitsObserver,
    IReadOnlyList<ITutorialAbilityButton> Abilities,
    CancellationToken Token);
