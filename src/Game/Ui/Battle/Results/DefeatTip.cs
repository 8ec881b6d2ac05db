/*
 * Picks at most one hint for a lost level by trying three options in a fixed order: a unit whose
 * IsBetterSelected is true, then a selected unit that can be upgraded, then an ability the player
 * can pay for. The first match wins, so the order of the checks is the order of priority.
 */
using Skirmish.Data;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Battle.Results;

/// <summary>Names something that the player can already do to become stronger in the lost level.</summary>
internal sealed record DefeatTip(Sprite? Picture, string Text)
{
    /// <summary>Returns null if nothing can be done at once.</summary>
    public static DefeatTip? Find(CommonUiData ui, CompleteLevelLayoutData level)
    {
        var user = Db.Instance.User.Value;
        // While the garage is locked no unit is considered, which leaves only the ability hint.
        var units = ui.UiController.IsGarageUnlocked
            ? ui.UnitsViewService.Units.Values.Where(unit => level.UnitTypes.Contains(unit.UnitData.Value.UnitType)) : [];
        if (units.FirstOrDefault(unit => unit.IsBetterSelected.Value) is { } better) return OfUnit("lose_tip_replace", better);
        if (units.FirstOrDefault(unit => user.SelectedUserUnits.Contains(unit.Id) && unit.State.Value.CanUpgrade())
            is { } upgradable) return OfUnit("lose_tip_upgrade", upgradable);

        if (level.HasUsedAbility || !CoreLayout.CanShowAbility()) return null;
        // A price equal to the coins still qualifies. Without a match the pair is a default one,
        // so its null key means no tip.
        var (ability, data) = Db.Instance.AbilitiesStorage.Abilities.FirstOrDefault(entry => entry.Key.Price <= user.Coins);
        return ability == null ? null : new(Host.Current.Assets.Get<Sprite>(data.View.Icon),
            ui.LocalizationManager.Format("lose_tip_airstrike", data.Damage));

        DefeatTip OfUnit(string key, UiUnitData unit) => new(
            unit.Icon, ui.LocalizationManager.Format(key, ui.LocalizationManager.GetLocalizedString(unit.UnitData.Value.Name)));
    }
}
