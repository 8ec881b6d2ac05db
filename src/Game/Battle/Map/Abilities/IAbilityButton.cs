using Skirmish.Data.Commanders;

namespace Skirmish.Battle.Map.Abilities;

/// <summary>The battle screen's button for a commander ability.</summary>
public interface IAbilityButton
{
    CommanderAbility CommanderAbility { get; }
    void StartCooldown();

    /// <summary>Shows why the ability cannot be used, by localization key.</summary>
    void ShowMessage(string key);
}
