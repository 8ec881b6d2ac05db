using Skirmish.Data.Units;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Garage;

/// <summary>The player's level and tokens of a unit.</summary>
public sealed record UnitCardViewData(string ID, int Level, int Tokens);

/// <summary>The view model of a unit. Its pictures are rendered on first use.</summary>
public sealed record UiUnitData(string Id, UnitViewsStorage Storage)
{
    public Sprite? Icon => Storage.GetIcon(Id);
    public Sprite? Preview => Storage.GetRender(Id);
    public Sprite? TypeIcon => Storage.GetTypeIcon(UnitData.Value.UnitType);

    public required IReadOnlyReactiveProperty<UnitCardViewData> UnitCardViewData { get; init; }
    public required IReadOnlyReactiveProperty<UpgradedUnitData> UnitData { get; init; }
    public required IReactiveCommand<string> UseCommand { get; init; }
    public required IReactiveCommand<string> UpgradeCommand { get; init; }
    public required IReadOnlyReactiveProperty<UnitUpgradeState> State { get; init; }
    public required IReadOnlyReactiveProperty<int> CombatPower { get; init; }

    /// <summary>The unit is owned, outside the squad, and stronger than the squad's unit of its type.</summary>
    public required IReadOnlyReactiveProperty<bool> IsBetterSelected { get; init; }

    /// <summary>The unit was gained in this session and its card has not been opened in the garage.</summary>
    public required IReadOnlyReactiveProperty<bool> IsNew { get; init; }

    /// <summary>The unit was gained in this session and no rewards screen has shown it.</summary>
    public required IReadOnlyReactiveProperty<bool> IsNewReward { get; init; }

    public required IReadOnlyReactiveProperty<IReadOnlyList<UnitViewAbilityData>> AbilitiesViews { get; init; }

    public required IReadOnlyReactiveProperty<IReadOnlyList<AutoBattlerUnitViewAbilityData>> AutoBattlerUnitViewAbilityData
    { get; init; }

    /// <summary>The commands of a preview never execute.</summary>
    public bool IsPreview { get; init; }

    public bool HasUserProgress { get; init; } = true;
}
