using Skirmish.Battle.Map.Abilities;

namespace Skirmish.Battle.Tutorial;

public interface ITutorialAbilityButton : IAbilityButton
{
    RectTransform Transform { get; }

    /// <summary>Replaces the price on the button with the word for free.</summary>
    bool IsFreeUse { get; set; }
}
