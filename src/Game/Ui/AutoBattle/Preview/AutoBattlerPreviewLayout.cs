/*
 * Draws the entry screen and passes its button clicks to the presenter as streams. Initialize
 * drops the subscriptions of an earlier showing, connects the buttons, then fills in the texts,
 * the enemy cards and the debug buttons. SetIdleIncomeData adds its subscriptions to the same
 * group, so it must follow Initialize, which would otherwise end them. HideUi and ShowUi only
 * change the root group's opacity and its response to input, so the layout stays loaded while the
 * world behind it is animated.
 */
using System.Globalization;
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Framework.Layout;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Chests;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>The controls of the auto-battle's entry screen. The presenter initializes it after it has opened.</summary>
public sealed class AutoBattlerPreviewLayout : BaseLayout, IDisposable
{
    private const string BOSS_BUTTON_TEXT_FORMAT = "<size=65%>{0}</size>\n<size=95%>{1}</size>";
    private const double ShowSeconds = 0.2;

    public StatefulComponent component = null!;
    public LevelChestView levelChestView = null!;
    public ControlGroup rootCanvasGroup = null!;
    public Control unitsParent = null!;
    public AutoBattlerMainUnitView cardViewPrefab = null!;

    /// <summary>The units in the enemy's colour.</summary>
    public SpriteAtlas enemyIcons = null!;

    /// <summary>
    /// One stream per role, created on first use by either a property or a button. Initialize does
    /// not replace them, so a listener keeps its stream when the screen is initialized again.
    /// </summary>
    private readonly Dictionary<ButtonRole, Subject<Unit>> clicks = [];
    private CompositeDisposable disposables = [];
    private CommonUiData ui = null!;
    /// <summary>
    /// The last fade that ShowUi began, kept so that HideUi can stop it. Null until the first
    /// ShowUi.
    /// </summary>
    private Tween? fade;

    public enum IdleIncomeState { Idle = 0, Full = 1 }

    public IObservable<Unit> OnCloseButtonClicked => ClicksOf(ButtonRole.Close);
    public IObservable<Unit> OnPlayButtonClicked => ClicksOf(ButtonRole.Open);
    public IObservable<Unit> ForcePlayAnimationClicked => ClicksOf(ButtonRole.Action);
    public IObservable<Unit> PreviousLevelClicked => ClicksOf(ButtonRole.Back);
    public IObservable<Unit> NextLevelClicked => ClicksOf(ButtonRole.Continue);
    public IObservable<Unit> IdleIncomeClicked => ClicksOf(ButtonRole.Claim);
    public IObservable<Unit> InfoClicked => ClicksOf(ButtonRole.Info);
    public IObservable<Unit> ShopClicked => ClicksOf(ButtonRole.ShopButton);

    public ILevelChestView LevelChest => levelChestView;
    public RectTransform PlayButtonTransform => GetUsable(ButtonRole.Open);
    public RectTransform IdleIncomeButtonTransform => GetUsable(ButtonRole.Claim);

    // A tall and a wide window have a button of their own for the idle income.
    private IEnumerable<StatefulComponent> IdleIncomeViews => component.InnerComponents
        .Where(view => view.Role == (int)InnerComponentRole.Unknown).Select(view => view.InnerComponent);

    public Sprite? GetEnemyIcon(string unitId) => enemyIcons[$"{unitId}Icon"];

    public void Initialize(AutoBattlerLayoutData data, CommonUiData commonUiData)
    {
        // A disposed group disposes whatever is added to it at once, so it needs a new instance
        // before anything subscribes again.
        disposables.Dispose();
        disposables = [];
        ui = commonUiData;
        SubscribeToButtons(data);
        var texts = ui.LocalizationManager;
        component.SetText(TextRole.Start, texts.GetLocalizedString(AUTO_BATTLER_META_PLAY_BUTTON));
        component.SetText(TextRole.Header, texts.GetLocalizedString(AUTO_BATTLER_META_SCREEN_HEADER));
        foreach (var view in IdleIncomeViews)
            view.SetText(TextRole.Header, texts.GetLocalizedString(AUTO_BATTLER_META_IDLE_INCOME_BUTTON));
        RenderLevel(data.LevelNumber);
        component.SetText(TextRole.CombatPower, data.EnemiesCombatPower.FormatInt());
        ShowUnits(data.Units);
        ShowDebugButtons();
    }

    /// <param name="isBoss">Whether the next level has a grand squad.</param>
    public void SetState(bool isBoss) =>
        component.GetInnerComponent(InnerComponentRole.ActionButton).SetState(isBoss ? StateRole.Dead : StateRole.Idle);

    /// <summary>
    /// Both properties are bound to the button of each window shape, so the right state is there
    /// whichever of them is visible.
    /// </summary>
    public void SetIdleIncomeData(
        IReadOnlyReactiveProperty<IdleIncomeState> state, IReadOnlyReactiveProperty<bool> notificationState)
    {
        foreach (var view in IdleIncomeViews)
        {
            state.Subscribe(value => view.SetState(value switch
            {
                IdleIncomeState.Idle => StateRole.Idle,
                IdleIncomeState.Full => StateRole.Complete,
                _ => throw new ArgumentOutOfRangeException("idleIncomeState"),
            })).AddTo(disposables);
            notificationState.Subscribe(view.GetObject(ObjectRole.Notification).Object.SetActive).AddTo(disposables);
        }
    }

    /// <summary>Hides the controls while the world behind them is animated.</summary>
    public void HideUi()
    {
        // A fade that is still running would raise the opacity again after it is set to 0.
        fade?.Kill();
        rootCanvasGroup.Alpha = 0;
        rootCanvasGroup.IsInteractable = false;
    }

    public void ShowUi()
    {
        // The interactable flag also tells whether the controls are shown, so a repeated call does
        // not start a second fade. It is set before the fade, so buttons already react during
        // those 0.2 seconds.
        if (rootCanvasGroup.IsInteractable) return;
        rootCanvasGroup.IsInteractable = true;
        fade = rootCanvasGroup.FadeTo(1, ShowSeconds).InRealTime().UntilDestroyed(this);
    }

    /// <summary>Ends all subscriptions. The screen stays open.</summary>
    public void Dispose()
    {
        // The presenter adds this layout to its own subscriptions, so this runs when they are
        // disposed. The click streams are not completed and can serve the next Initialize.
        levelChestView.Dispose();
        disposables.Dispose();
    }

    /// <summary>
    /// Covers a layout that is destroyed without Dispose. After Dispose it has no effect, as a
    /// group can be disposed repeatedly.
    /// </summary>
    protected override void OnDestroyed() => disposables.Dispose();

    private void SubscribeToButtons(AutoBattlerLayoutData data)
    {
        // The layout hides itself after the stream has emitted, so closing does not depend on a
        // listener.
        On(ButtonRole.Close, () => Hide().Forget());
        foreach (var role in (ButtonRole[])
            [ButtonRole.Open, ButtonRole.Action, ButtonRole.Claim, ButtonRole.Info, ButtonRole.ShopButton]) On(role);
        // The presenter has changed the level by then.
        On(ButtonRole.Back, RenderCurrentLevel);
        On(ButtonRole.Continue, RenderCurrentLevel);

        // The service counts levels from 0 and the screen from 1: a stored 4 is drawn as level 5.
        void RenderCurrentLevel() => RenderLevel(data.AutoBattlerService.GetLevelNumber() + 1);

        // Merges all buttons of one role into a single stream, so the copies for different window
        // shapes act as one.
        void On(ButtonRole role, Action? afterClick = null) => component.GetButtons(role).Select(button => button.OnClick).Merge()
            .Subscribe(_ =>
            {
                // Listeners run inside this call, before the follow-up action. The level label
                // relies on that order, because it reads the level that the presenter has just
                // changed.
                ClicksOf(role).OnNext(default);
                afterClick?.Invoke();
            }).AddTo(disposables);
    }

    private Subject<Unit> ClicksOf(ButtonRole role) => clicks.TryGetValue(role, out var stream) ? stream : clicks[role] = new();

    private void RenderLevel(int levelNumber)
    {
        var level = ui.LocalizationManager.Format(HEADER_LEVEL_NAME, levelNumber);
        var boss = string.Format(CultureInfo.InvariantCulture, BOSS_BUTTON_TEXT_FORMAT, level,
            ui.LocalizationManager.GetLocalizedString(AUTO_BATTLER_META_HARD_BUTTON_PLAY));
        // Pairs by position: the first level label gets the plain level name, the second the
        // two-line boss text. Zip stops at the shorter list, so further labels keep their text.
        var labels = component.GetInnerComponent(InnerComponentRole.ActionButton).Texts
            .Where(text => text.Role == (int)TextRole.Level);
        foreach (var (label, text) in labels.Zip([level, boss])) label.SetText(text);
    }

    private void ShowUnits(IReadOnlyList<UiUnitData> units)
    {
        // Works on a copy of the children, since destroying cards can change the collection being
        // walked.
        foreach (var card in unitsParent.Object.Children.ToArray()) card.Destroy();
        foreach (var unit in units)
        {
            var card = cardViewPrefab.Instantiate(unitsParent.Object);
            card.SetUnit(unit);
            // Looks up the picture by unit id in the enemy atlas, so the card shows the enemy's
            // colour.
            card.component.SetImage(ImageRole.Icon, GetEnemyIcon(unit.Id));
            card.Subscribe(_ => ui.UiController.LoadLayout<CardLayout, UiUnitData>(unit)).AddTo(disposables);
        }
    }

    private void ShowDebugButtons()
    {
        var debug = ui.Services.Get<IDebugService>();
        // StartWith applies the current state immediately instead of waiting for the first change.
        debug.GetDebugStateChangedObservable().StartWith(debug.IsEnabled).Subscribe(Show).AddTo(disposables);

        void Show(bool isDebug)
        {
            foreach (var role in (ButtonRole[])[ButtonRole.Back, ButtonRole.Continue, ButtonRole.Action])
                foreach (var button in component.GetButtons(role)) button.Button.Object.SetActive(isDebug);
        }
    }

    /// <summary>
    /// Several buttons can share a role, so this picks the first active one. If none is active, the
    /// first is returned anyway, and a role without buttons throws.
    /// </summary>
    private RectTransform GetUsable(ButtonRole role)
    {
        var buttons = component.GetButtons(role).Select(button => button.Button).ToArray();
        return (buttons.FirstOrDefault(button => button.Object.IsActive) ?? buttons[0]).Transform;
    }
}
