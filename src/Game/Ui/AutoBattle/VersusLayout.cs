/*
 * Fills the icons, combat powers and level title of a screen through its stateful component, which
 * finds images and texts by role.
 */
using System.Globalization;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>A screen over the battlefield, with a bar that compares both sides.</summary>
public abstract class VersusLayout : BaseLayout
{
    public StatefulComponent component = null!;
    public HealthBalanceBar progressBar = null!;

    public void SetIcons(Sprite? playerIcon, Sprite? enemyIcon)
    {
        component.SetImage(ImageRole.Icon1, playerIcon);
        component.SetImage(ImageRole.Icon2, enemyIcon);
    }

    public void UpdateCombatPower(int playerCombatPower, int enemyCombatPower)
    {
        // Zip pairs by position: the first text with this role gets the player's power and the
        // second the enemy's, so their order in the component matters. Further texts keep their
        // content, and a single one would show just the player's.
        foreach (var (text, power) in component.Texts.Where(text => text.Role == (int)TextRole.CombatPower)
            .Zip([playerCombatPower, enemyCombatPower]))
            text.SetText(power.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="levelIndex">Starts at 0; the title shows the number after it.</param>
    public virtual void LocalizeTexts(int levelIndex, ILocalizationManager localizationManager) =>
        component.SetText(TextRole.Level, localizationManager.Format(HEADER_LEVEL_NAME, levelIndex + 1));
}
