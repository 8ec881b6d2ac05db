using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.AutoBattle.Views;

/// <summary>The header above a unit: its type, level and abilities while the squad is chosen, its health in the battle.</summary>
public sealed class UnitViewBehaviour : Component
{
    public Column layoutGroup = null!;
    public Control headerObjectView = null!, healthBarObjectView = null!, containerView = null!;
    public Image typeImage = null!, healthImage = null!;
    public Label levelText = null!;
    public AbilityIconView abilityTemplate = null!;

    /// <summary>The header grows upwards from a unit of the player, and downwards from one of the enemy.</summary>
    public void Render(Sprite? typeIcon, int level, int group)
    {
        levelText.Text = TarnWrapper.LocalizationManager.Format(SHORT_LEVEL_UNIT, level);
        typeImage.Sprite = typeIcon;
        healthImage.FillAmount = 1;
        layoutGroup.Alignment = new Vector2(0.5f, group == 0 ? 0 : 1);
    }

    /// <param name="health">The fraction that is left.</param>
    public void RenderHealth(float health) => healthImage.FillAmount = health;

    public void AddAbilityViews(IEnumerable<AbilityIconView.Data> viewsData)
    {
        foreach (var child in containerView.Object.Children.ToArray()) child.Destroy();
        foreach (var data in viewsData) abilityTemplate.Instantiate(containerView.Object).Render(data);
    }

    public void SetActiveHeader(bool isActive) => headerObjectView.Object.SetActive(isActive);

    public void SetActiveAbilitiesIcons(bool isActive) => containerView.Object.SetActive(isActive);

    public void SetActiveHealthBar(bool isActive) => healthBarObjectView.Object.SetActive(isActive);
}
