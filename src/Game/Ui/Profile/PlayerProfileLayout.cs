/*
 * Shows the player's profile and lets the nickname be edited. Both Initialize overloads run the
 * Unit one, which stores the services and draws the record; the other may then play the level-up
 * animation over the drawn values. Typing goes through OnInputValueChanged, which limits the
 * length and toggles the mark of an invalid name. Submit stores an acceptable new name, and
 * ShowNickname puts the stored one back into the field. Profile and account are read anew at each
 * access, so every drawing uses their current values.
 */
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Layout;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using Unit = System.Reactive.Unit;

namespace Skirmish.Ui.Profile;

/// <summary>
/// Mutable because Initialize switches the flag off once it has read it.
/// </summary>
public sealed class PlayerProfileLayoutData(bool showLevelUpAnimation)
{
    public bool ShowLevelUpAnimation { get; set; } = showLevelUpAnimation;
}

/// <summary>Shows the avatar, the editable nickname, the account level with its bonuses, and the squad.</summary>
public sealed class PlayerProfileLayout : BaseLayout, IInitializableLayout<Unit>, IInitializableLayout<PlayerProfileLayoutData>
{
    /// <summary>
    /// OnInputValueChanged cuts longer input to this length.
    /// </summary>
    public const int MaxNicknameLength = 12;

    public StatefulComponent view = null!;
    public ProgressBar progressBar = null!;
    public Timeline levelUpVfx = null!, levelUpScaleAnimation = null!;
    public VipTimerView vipTimerView = null!;

    /// <summary>In seconds.</summary>
    public float levelUpAnimationDelay, levelUpAnimationDuration;

    private CommonUiData ui = null!;

    public override bool IsIndividual => false;

    /// <summary>
    /// Reads through ui, so it can be used only after Initialize has set that field.
    /// </summary>
    private IProfileManager Profile => ui.Services.Get<IUserService>().ProfileManager;
    private TextField Nickname => view.GetTextInput(TextInputRole.Unknown).InputField;
    private static UserAccountLevelData Account => Db.Instance.User.Value.AccountLevelData;
    private static AccountLevelSettings Settings => Db.Instance.Content.AccountLevelSettings;

    public void Initialize(PlayerProfileLayoutData data, CommonUiData commonUiData)
    {
        var isAnimated = data.ShowLevelUpAnimation;
        // Cleared before the drawing, so that a second Initialize with the same object shows the
        // final values without playing the animation again.
        data.ShowLevelUpAnimation = false;
        Initialize(Unit.Default, commonUiData);
        // Must follow the drawing, which would otherwise overwrite the first step of the animation
        // with the final values.
        if (isAnimated) AnimateLevelUp();
    }

    // Runs again when the avatar choice closes, which updates the avatar and its mark.
    public void Initialize(Unit data, CommonUiData commonUiData)
    {
        ui = commonUiData;
        view.GetObject(ObjectRole.Notification).Object.SetActive(Profile.CheckNewIconOpened());
        // The field stays locked until EditClick opens it.
        Nickname.IsInteractable = false;
        UpdateView();
        vipTimerView.Initialize(
            ui.Services.Get<ISubscriptionService>(), ui.DatetimeService, ui.Services.Get<INotificationsService>());
    }

    /// <summary>Shows the player's current record.</summary>
    public void UpdateView()
    {
        UpdatePlayerView();
        // Checks the stored name as well, so the mark of an invalid name is right before the
        // player types.
        OnInputValueChanged(Nickname.Value);
    }

    protected override void OnStarted()
    {
        On(ButtonRole.Close, () => Hide().Forget());
        On(ButtonRole.Edit, EditClick);
        On(ButtonRole.Rename, () => ui.UiController.LoadLayout<PlayerCustomizationLayout, Unit>(default));
        On(ButtonRole.Info, () => Host.Current.Broker.Publish(new ShowAccountLevelPopUpData(Account, HasAnimation: false)));
        Nickname.Changed.Subscribe(OnInputValueChanged).UntilDestroyed(this);
        Nickname.EditingEnded.Subscribe(Submit).UntilDestroyed(this);
        Nickname.EditingCancelled.Subscribe(_ => ShowNickname()).UntilDestroyed(this);

        void On(ButtonRole role, Action click) => view.GetButton(role).OnClick.Subscribe(_ => click()).UntilDestroyed(this);
    }

    private void UpdatePlayerView()
    {
        var user = ui.Services.Get<IUserService>().Me();
        view.SetImage(ImageRole.Icon, Profile.Icon.Icon);
        Nickname.Value = Profile.Nickname ?? "";
        view.SetText(TextRole.CombatPower, ui.Services.Get<ICombatPowerCalculator>().Calculate(user.SelectedUserUnitsArray));
        view.SetText(TextRole.Level, Account.Level);
        // The bonuses are already percentages: 2.5 is written as 2.5% and 3 as 3%, with a dot in
        // every culture.
        var (damage, gold) = Settings.GetBonuses(Account.Level);
        view.SetText(TextRole.BonusPower, FormattableString.Invariant($"{damage:0.##}%"));
        view.SetText(TextRole.CoinBonus, FormattableString.Invariant($"{gold:0.##}%"));
        var needed = Settings.GetExperienceNeeded(Account.Level);
        progressBar.Set(Account.Experience, needed).Label.Text = $"{Account.Experience}/{needed}";
        // Goes through the content's units and keeps the selected ones, so the squad appears in
        // content order, and a selected id that the content lacks is left out.
        view.GetContainer(ContainerRole.Container).FillWithItems(
            Db.Instance.Content.Units.Values.Where(unit => user.SelectedUserUnits.Contains(unit.Id)), RenderUnit);
    }

    private void RenderUnit(StatefulComponent item, UnitData unit)
    {
        // Relies on the player owning each selected unit, since the level is looked up by its id.
        var level = Db.Instance.User.Value.UserUnits[unit.Id].Level;
        item.SetState(unit.RareType.ToStateRole());
        item.SetImage(ImageRole.Icon, ui.UnitViewsStorage.GetIcon(unit.Id));
        item.SetImage(ImageRole.UnitType, ui.UnitViewsStorage.GetTypeIcon(unit.UnitType));
        item.SetText(TextRole.Description, ui.LocalizationManager.Format(Constants.Localization.SHORT_LEVEL_UNIT, level));
        item.SetText(TextRole.CombatPower, ui.UnitsViewService.Units[unit.Id].CombatPower.Value.FormatInt());
        item.GetButton(ButtonRole.Open).OnClick.Subscribe(_ =>
                ui.UiController.LoadLayout<CardLayout, UiUnitData>(ui.UnitsViewService.GetUserUnit(unit.Id, isPreview: true)))
            .UntilDestroyed(item);
    }

    private void AnimateLevelUp()
    {
        // Level 5 counts from 4 to 5. The lower bound keeps level 0 from starting at -1.
        var (from, to) = (Math.Max(0, Account.Level - 1), Account.Level);
        var (start, end) = (Settings.GetBonuses(from), Settings.GetBonuses(to));
        // Puts the old level and bonuses back at once, so that they stay visible during the delay.
        // With bonuses of 10 and 12 percent, the tween then passes 11% at half its time.
        Render(0);
        new Sequence()
            .ThenWait(levelUpAnimationDelay)
            .ThenCall(levelUpVfx.Play)
            .Then(Tween.To(0f, 1f, levelUpAnimationDuration, Render))
            .ThenCall(levelUpScaleAnimation.Play)
            .WithTarget(this);

        void Render(float progress)
        {
            view.SetText(TextRole.BonusPower, $"{float.Lerp(start.Damage, end.Damage, progress):0}%");
            view.SetText(TextRole.CoinBonus, $"{float.Lerp(start.Gold, end.Gold, progress):0}%");
            view.SetText(TextRole.Level, $"{float.Lerp(from, to, progress):0}");
        }
    }

    private void EditClick()
    {
        Nickname.IsInteractable = true;
        Nickname.Focus();
    }

    private void OnInputValueChanged(string text)
    {
        // An input of 13 characters loses its last one, while 12 characters stay as they are.
        if (text.Length > MaxNicknameLength) Nickname.Value = text[..MaxNicknameLength];
        view.GetObject(ObjectRole.Unknown).Object.SetActive(!Profile.IsNicknameValid(text));
    }

    /// <summary>
    /// An unchanged or invalid name is not stored. In both cases ShowNickname replaces the typed
    /// text with the name the profile holds.
    /// </summary>
    private void Submit(string newName)
    {
        if (newName != Profile.Nickname && Profile.IsNicknameValid(newName)) Profile.SetNickname(newName);
        ShowNickname();
    }

    /// <summary>
    /// Serves cancelling as well as submitting. A missing nickname is shown as empty text, and the
    /// check is repeated so that the mark fits the restored name.
    /// </summary>
    private void ShowNickname()
    {
        Nickname.Value = Profile.Nickname ?? "";
        OnInputValueChanged(Nickname.Value);
    }
}
