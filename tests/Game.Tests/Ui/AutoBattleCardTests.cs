/*
 * Drives the unit cards of the auto battle without their selection screen. The test wires the
 * parts by hand: the pooled card factory is wrapped by one that makes cards selectable, and that
 * by one that adds level arrows. A click runs through the view into a command, which changes the
 * level store or the squad, and the test reads the outcome from the card's labels and the battle's
 * units.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;
using Skirmish.Framework.Pools;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattleCardTests : ScreenTest
{
    private const string Card = "Items/AutoBattlerMainUnitView";

    [Fact]
    public void Cards_place_their_units_and_change_their_levels()
    {
        var levels = new Levels();
        var (up, down) = (new LevelChangeCommand(1, 1, 99, levels), new LevelChangeCommand(-1, 1, 99, levels));
        using var units = new DebugUnitsViewServiceFacade(
            levels, Ui.CommonUiData.UnitsViewService, Game.Get<IUnitUpgradeService>(), up.Merge(down));
        var battle = new EcsManager(seed: 1, Game.Host.Log);
        var squad = new SelectUnitCommand([new SpawnPointBehaviour().At(0, 0, 0)], units, group: 0, battle);
        var row = new Row();
        var list = new UnitsView { container = row, prefab = Game.Host.Assets.Get<AutoBattlerMainUnitView>(Card) };
        Game.Host.Scenes.Active.Add(new CanvasRoot().Has(row.With(list)));
        var cards = new UnitViewFactory(units, list.Prefab, Game.Get<IObjectPoolsService>());
        var factory = new LevelChangeUnitViewFactory(new SelectableUnitViewFactory(cards, squad), up, down);
        using var presenter = new ListUnitsPresenter(factory, ["Tank", "Glacier"]);
        presenter.Initialize(list);

        var tank = ((AutoBattlerMainUnitView)list.Views[0]).component;
        var arrows = tank.GetInnerComponent(InnerComponentRole.Unknown);
        arrows.GetButton(ButtonRole.Up).Button.Click();
        arrows.GetButton(ButtonRole.Up).Button.Click();
        arrows.GetButton(ButtonRole.Down).Button.Click();
        // The tank has no saved level and starts at 1, so up, up, down gives 2, 3, 2.
        Assert.Equal("Lv. 2", tank.GetText(TextRole.Level).Value);

        var check = tank.GetText(TextRole.Description);
        Assert.False(check.Text.IsActive);
        tank.GetButton(ButtonRole.Action).Button.Click();
        Assert.True(check.Text.IsActive);
        // The unit joins the battle at level 2 and not at the default 1, which shows that the
        // squad sees the level set by the arrows.
        Assert.Equal(2, Assert.Single(battle.Units).Unit.Level);
        tank.GetButton(ButtonRole.Action).Button.Click();
        Assert.False(check.Text.IsActive);
        Assert.Empty(battle.Units);
    }

    /// <summary>
    /// Keeps levels in memory. An id without an entry reads as level 1 and is not stored by the
    /// lookup.
    /// </summary>
    private sealed class Levels : IUnitsRepository
    {
        private readonly Dictionary<string, UnitSaveData> saved = [];

        public UnitSaveData Get(string id) => saved.GetValueOrDefault(id, new UnitSaveData(id, 1));
        public void Update(UnitSaveData data) => saved[data.Id] = data;
    }
}
