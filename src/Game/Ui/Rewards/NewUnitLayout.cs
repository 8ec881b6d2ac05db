using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Layout;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Rewards;

/// <summary>Presents a unit that the player has just gained.</summary>
public sealed class NewUnitLayout : BaseLayout, IInitializableLayout<NewUnitLayout.Data>
{
    public StatefulComponent view = null!;
    public UnitRaritiesData unitRaritiesData = null!;
    public Control frameParticleParent = null!, abilityParent = null!;

    /// <summary>The first template is used for a single ability, the second for several.</summary>
    public UnitAbilityBehaviour abilityPrefab = null!, abilityPrefabNew = null!;

    private CommonUiData ui = null!;
    private string unitId = "";

    public override bool IsIndividual => false;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        (ui, unitId) = (commonUiData, data.UnitId);
        var (texts, pictures) = (commonUiData.LocalizationManager, commonUiData.UnitViewsStorage);
        var unit = Db.Instance.Content.Units[data.UnitId];
        var look = unitRaritiesData.Find(unit.RareType)!;
        var maxLevel = commonUiData.Services.Get<IUnitUpgradeService>().Upgrades[unit.RareType].MaxLevel;
        var power = commonUiData.Services.Get<ICombatPowerCalculator>().Calculate(unit.Id, maxLevel);
        view.SetText(TextRole.CombatPower, power.FormatInt());
        view.SetText(TextRole.Amount, $"x{data.Amount}");
        view.SetText(TextRole.Header, texts.GetLocalizedString(unit.Name));
        view.SetText(TextRole.Description, texts.GetLocalizedString(Constants.Localization.GetRareTypeKey(unit.RareType)));
        view.SetImage(ImageRole.DescriptionBack, look.Flag);
        view.SetImage(ImageRole.UnitType, pictures.GetTypeIcon(unit.UnitType));
        view.GetImage(ImageRole.GlobalBack).Image.Color = look.TextColor;
        frameParticleParent.Transform.DestroyChildren();
        frameParticleParent.Has(look.OfferFrameParticle());
        view.SetImage(ImageRole.Background, pictures.GetRender(unit.Id));
        CreateAbilities();
    }

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        view.GetButton(ButtonRole.Info).OnClick.Merge(view.GetButton(ButtonRole.Open).OnClick)
            .Subscribe(_ => ShowUnit()).UntilDestroyed(this);
    }

    private void CreateAbilities()
    {
        abilityParent.Transform.DestroyChildren();
        var abilities = ui.UnitViewsStorage.GetAbilityData(unitId, isOffer: true);
        view.SetState(abilities.Count > 0 ? StateRole.Style1 : StateRole.Style2);
        foreach (var ability in abilities)
        {
            var item = (abilities.Count == 1 ? abilityPrefab : abilityPrefabNew).Instantiate(abilityParent.Object);
            item.Render(ability);
            item.Subscribe(_ => ShowUnit()).UntilDestroyed(item);
        }
    }

    private void ShowUnit() =>
        ui.UiController.LoadLayout<CardLayout, UiUnitData>(ui.UnitsViewService.GetUnit(unitId, level: 1, hasUserProgress: true));

    public sealed record Data(string UnitId, int Amount, UserUnit? UserUnit);
}
