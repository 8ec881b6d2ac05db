using Skirmish.Data.Units;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Garage;

/// <summary>The player's level and tokens of a unit.</summary>
public sealed record UnitCardViewData(string ID, int Level, int Tokens);

/// <summary>The view model of a unit.</summary>
/// <param name="LoadIcon">Called on first use, because the pictures of all units would delay the start of the game.</param>
/// <param name="LoadPreview">Like <paramref name="LoadIcon"/>.</param>
/// <param name="IsBetterSelected">
/// The unit is owned, outside the squad, and stronger than the squad's unit of its type.
/// </param>
/// <param name="IsNew">The unit was gained in this session and its card has not been opened in the garage.</param>
/// <param name="IsNewReward">The unit was gained in this session and no rewards screen has shown it.</param>
/// <param name="IsPreview">The commands of a preview never execute.</param>
/// <param name="HasUserProgress">The model shows the player's progress with the unit.</param>
public sealed record UiUnitData(
    Func<Sprite?> LoadIcon, Func<Sprite?> LoadPreview, Sprite? TypeIcon,
    IReadOnlyReactiveProperty<UnitCardViewData> UnitCardViewData, IReadOnlyReactiveProperty<UpgradedUnitData> UnitData,
    IReactiveCommand<string> UseCommand, IReactiveCommand<string> UpgradeCommand,
    IReadOnlyReactiveProperty<UnitUpgradeState> State, IReadOnlyReactiveProperty<bool> IsBetterSelected,
    IReadOnlyReactiveProperty<int> CombatPower,
    IReadOnlyReactiveProperty<IReadOnlyList<UnitViewAbilityData>> AbilitiesViews,
    IReadOnlyReactiveProperty<IReadOnlyList<AutoBattlerUnitViewAbilityData>> AutoBattlerUnitViewAbilityData,
    IReadOnlyReactiveProperty<bool> IsNew, IReadOnlyReactiveProperty<bool> IsNewReward, bool IsPreview, bool HasUserProgress)
{
    public string Id => UnitData.Value.Id;
    public Sprite? Icon => LoadIcon();
    public Sprite? Preview => LoadPreview();
}
