using System.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>The choice of the squad before a battle.</summary>
public sealed class MainAutoBattlerLayout : VersusLayout, IInitializableLayout<object?>, IDisposable
{
    public UnitsView playerUnitsView = null!, enemyUnitsView = null!;
    public AutoBattlerMainUnitView unitPrefab = null!;
    public ScrollView playerUnitsScrollRect = null!;

    /// <summary>The list of all units, with which a developer changes the enemy squad.</summary>
    public Control enemyUnitsPanel = null!;

    /// <summary>A unit that is dropped here leaves the field.</summary>
    public Control cardsPanel = null!;

    /// <summary>The unit that is being dragged over the cards.</summary>
    public Image dragPicture = null!;

    public IObservable<Unit> CloseClicked => component.GetButton(ButtonRole.Close).OnClick;
    public IObservable<Unit> HelpClicked => component.GetButton(ButtonRole.Info).OnClick;
    public IObservable<Unit> ShowDebugClicked => component.GetButton(ButtonRole.Debug).OnClick;
    public IObservable<Unit> QuickDeployClicked => component.GetButton(ButtonRole.Action).OnClick;
    public IObservable<Unit> StartFightClicked => component.GetButton(ButtonRole.Continue).OnClick;

    public IUnitsView EnemyUnitsView => enemyUnitsView;
    public IUnitsView PlayerUnitsView => playerUnitsView;
    public ScrollView PlayerUnitsScrollRect => playerUnitsScrollRect;
    public SceneObject PlayerUnitsScrollGO => playerUnitsScrollRect.Object;
    public SceneObject StartFightButtonGO => component.GetButton(ButtonRole.Continue).Button.Object;
    public SceneObject QuickDeployButtonGO => component.GetButton(ButtonRole.Action).Button.Object;

    /// <summary>The presenter fills the screen.</summary>
    public void Initialize(object? data, CommonUiData commonUiData) { }

    public override void LocalizeTexts(int levelIndex, ILocalizationManager localizationManager)
    {
        base.LocalizeTexts(levelIndex, localizationManager);
        component.SetText(TextRole.Action, localizationManager.GetLocalizedString(AUTO_BATTLER_QUICK_DEPLOY));
        component.SetText(TextRole.ContinueText, localizationManager.GetLocalizedString(AUTO_BATTLER_START_FIGHT));
    }

    /// <summary>Shows the enemy list and its button while the property is true.</summary>
    public IDisposable SetDebugState(IObservable<bool> debugState) => debugState.Subscribe(isDebug =>
    {
        enemyUnitsPanel.Object.SetActive(isDebug);
        component.GetButton(ButtonRole.Debug).Button.Object.SetActive(isDebug);
    });

    public void ToggleEnemyUnitsView() => enemyUnitsPanel.Object.SetActive(!enemyUnitsPanel.Object.IsActiveSelf);

    /// <summary>Removes the cards and closes the screen.</summary>
    public void Dispose()
    {
        PlayerUnitsView.Dispose();
        EnemyUnitsView.Dispose();
        unitPrefab.Dispose();
        if (!IsClosed) Hide().Forget();
    }
}
