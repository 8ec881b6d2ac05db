/*
 * Fills a full-screen card for one unit with its name, rarity, picture, top combat power and
 * abilities. Initialize sets what is at hand and starts CreateAbilities, which adds the abilities
 * once their data has loaded. Subscriptions made on the way are collected in one disposable,
 * cleared when the layout is disabled or initialized again. The buy button closes the layout,
 * while the info and open buttons lead to the unit's card.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Layout;
using Skirmish.Framework.Reactive;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Rewards;

/// <summary>Presents a unit that the player has just gained.</summary>
public sealed class NewUnitLayout : BaseLayout, IInitializableLayout<NewUnitLayout.Data>
{
    // The unit has just been unlocked.
    private const int ShownLevel = 1;

    public StatefulComponent view = null!;
    public UnitRaritiesData unitRaritiesData = null!;
    public UnitTypeViewData unitTypeViewData = null!;
    public Control frameParticleParent = null!, abilityParent = null!;

    /// <summary>The first template is used for a single ability, the second for several.</summary>
    public UnitAbilityBehaviour abilityPrefab = null!, abilityPrefabNew = null!;

    private readonly CompositeDisposable compositeDisposable = [];
    private CommonUiData currentCommonUiData = null!;

    public override bool IsIndividual => false;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        // Drops the handlers of an earlier call; otherwise a click would be handled once for each
        // time the layout was initialized.
        compositeDisposable.Clear();
        currentCommonUiData = commonUiData;
        view.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => Hide().Forget()).AddTo(compositeDisposable);

        var texts = commonUiData.LocalizationManager;
        var pictures = commonUiData.UnitViewsStorage;
        var unit = Db.Instance.Content.Units[data.UnitId];
        var look = unitRaritiesData.Get(unit.RareType);
        // The power shown is the one the unit reaches at the top level of its rarity, not its
        // power at ShownLevel.
        var maxLevel = commonUiData.Services.Get<IUnitUpgradeService>().Upgrades[unit.RareType].MaxLevel;
        var power = commonUiData.Services.Get<ICombatPowerCalculator>().Calculate(unit.Id, maxLevel);
        view.SetText(TextRole.CombatPower, power.FormatInt());
        view.SetText(TextRole.Amount, $"x{data.Amount}");
        view.SetText(TextRole.Header, texts.GetLocalizedString(unit.Name));
        view.SetText(TextRole.Buy, texts.GetLocalizedString(Constants.Localization.COLLECT_REWARD));
        view.SetText(TextRole.Description, look.GetName());
        view.SetImage(ImageRole.DescriptionBack, look.Flag);
        view.SetImage(ImageRole.UnitType, unitTypeViewData.Icons[unit.UnitType]);
        view.GetImage(ImageRole.GlobalBack).Image.Color = look.TextColor;
        view.SetImage(ImageRole.Background, pictures.GetRender(unit.Id));
        look.ShowFrameParticle(frameParticleParent);
        CreateAbilities(unit.Id).Forget();
    }

    /// <summary>
    /// Releases the collected click handlers. The next Initialize subscribes them afresh.
    /// </summary>
    protected override void OnDisabled() => compositeDisposable.Clear();

    /// <summary>
    /// Not awaited by Initialize, so the other texts and pictures are in place before the abilities
    /// appear.
    /// </summary>
    private async Task CreateAbilities(string unitId)
    {
        // Removes the items of the unit shown before, ahead of the wait, so that they are not seen
        // next to the new unit.
        abilityParent.Transform.DestroyChildren();
        var abilities = await currentCommonUiData.UnitViewsStorage.GetAbilityData(unitId, isOffer: true);
        // An empty list selects Style2 and the loop below adds nothing.
        view.SetState(abilities.Count > 0 ? StateRole.Style1 : StateRole.Style2);
        foreach (var ability in abilities)
        {
            var item = (abilities.Count == 1 ? abilityPrefab : abilityPrefabNew).Instantiate(abilityParent.Object);
            item.Render(ability);
            // A single ability does not react to clicks. With several, each item opens the unit's
            // card.
            if (abilities.Count > 1) item.Subscribe(_ => ShowUnit(unitId, ShownLevel)).AddTo(compositeDisposable);
        }
        // Subscribed after the ability data has arrived, so these two buttons do nothing until
        // then.
        view.GetButton(ButtonRole.Info).OnClick.Merge(view.GetButton(ButtonRole.Open).OnClick)
            .Subscribe(_ => ShowUnit(unitId, ShownLevel)).AddTo(compositeDisposable);
    }

    private void ShowUnit(string unitId, int level) => currentCommonUiData.UiController
        .LoadLayout<CardLayout, UiUnitData>(
            currentCommonUiData.UnitsViewService.GetUnit(unitId, level, hasUserProgress: true));

    public sealed record Data(string UnitId, int Amount, UserUnit? UserUnit);
}
