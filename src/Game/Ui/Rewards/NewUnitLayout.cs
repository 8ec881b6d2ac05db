using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Layout;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Rewards;

/// <summary>Presents a unit that the player has just gained.</summary>
public sealed class NewUnitLayout : BaseLayout, IInitializableLayout<NewUnitLayout.Data>
{
    public StatefulComponent view = null!;
    public UnitRaritiesData unitRaritiesData = null!;
    public Control frameParticleParent = null!;

    public override bool IsIndividual => false;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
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
    }

    protected override void OnStarted() =>
        view.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);

    public sealed record Data(string UnitId, int Amount, UserUnit? UserUnit);
}
