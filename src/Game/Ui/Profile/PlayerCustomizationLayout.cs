/*
 * Lets the player preview an avatar and apply it. SetupCards fills the list and picks the avatar
 * in use. Pick alone draws the item states, the preview and the select button, so a click on an
 * unlocked avatar and the confirmation both go through it. Picking saves nothing; only
 * OnSelectButtonClick calls SetIcon. A click on a locked avatar just plays feedback with a hint.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Profiles;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Conditions;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using Unit = System.Reactive.Unit;

namespace Skirmish.Ui.Profile;

/// <summary>Lists the avatars, unlocked ones first, previews the picked one and applies it to the profile.</summary>
public sealed class PlayerCustomizationLayout : BaseLayout, IInitializableLayout<Unit>
{
    public StatefulComponent view = null!, buttonView = null!;
    public ConditionViews openConditionViews = null!;

    /// <summary>
    /// Holds the clicks of the list items, which each fill renews. The close and select buttons
    /// live as long as the popup and use UntilDestroyed instead.
    /// </summary>
    private readonly CompositeDisposable compositeDisposable = [];
    /// <summary>
    /// Filled by Render and read by Pick, which needs the avatar behind each drawn item.
    /// </summary>
    private readonly List<(StatefulComponent Item, ProfileIconData Avatar)> iconsComponents = [];
    /// <summary>
    /// The previewed avatar, which can differ from the one in use until the select button is
    /// clicked.
    /// </summary>
    private ProfileIconData? currentProfileIconData;
    private IProfileManager profileManager = null!;
    private CommonUiData commonUiData = null!;

    public override bool IsIndividual => false;

    public void Initialize(Unit data, CommonUiData commonUiData)
    {
        (this.commonUiData, profileManager) = (commonUiData, commonUiData.Services.Get<IUserService>().ProfileManager);
        UpdateView();

        // After the fill, so that new avatars keep their marks during this visit.
        profileManager.SetIconsShown();
    }

    /// <summary>Writes the texts and lists the avatars again.</summary>
    public void UpdateView()
    {
        Localize(view, TextRole.Header, PLAYER_PROFILE_CUSTOMIZATION);
        Localize(view, TextRole.ColumnHeader1, PLAYER_PROFILE_AVATARS);
        Localize(view, TextRole.ColumnHeader2, PLAYER_PROFILE_AVATARS_DESCRIPTION);
        Localize(view, TextRole.ColumnHeader3, PLAYER_PROFILE_AVATARS_DESCRIPTION1);
        SetupCards();
    }

    public override async Task Hide()
    {
        await base.Hide();
        // Cleared, not disposed, since the next Initialize adds subscriptions again.
        compositeDisposable.Clear();
    }

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        buttonView.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => OnSelectButtonClick()).UntilDestroyed(this);
    }

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    private void Localize(StatefulComponent target, TextRole role, string key) =>
        target.SetText(role, commonUiData.LocalizationManager.GetLocalizedString(key));

    private void SetupCards()
    {
        // Both are emptied before the fill because Render adds to them; old entries would make
        // Pick draw items of the previous list.
        compositeDisposable.Clear();
        iconsComponents.Clear();
        // True sorts above false, so unlocked avatars lead. The sort is stable, which keeps the
        // storage order within each group.
        view.GetContainer(ContainerRole.Container)
            .FillWithItems(StorageLocator.Get<IProfileIconsStorage>()!.GetAll().OrderByDescending(IsUnlocked), Render);
        // Has to follow the fill, as it sets the states of the items that Render has collected.
        Pick(profileManager.Icon);
    }

    private void Render(StatefulComponent item, ProfileIconData avatar)
    {
        item.SetImage(ImageRole.Icon, avatar.Icon);
        Localize(item, TextRole.Description, PLAYER_PROFILE_IN_USE);
        item.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ =>
        {
            OnItemClick(item, avatar);
            UpdateNotification(item, avatar);
        }).AddTo(compositeDisposable);
        // A locked avatar without a condition gets no condition views; its click gives the
        // purchase hint.
        if (!IsUnlocked(avatar) && avatar.OpenCondition is { } condition)
            Host.Current.Log.RunGuarded(() => openConditionViews.CreateViews(
                [new ConditionViewData(condition, commonUiData)], item.GetObject(ObjectRole.Point).Object.Transform));
        UpdateNotification(item, avatar);
        iconsComponents.Add((item, avatar));
    }

    private void OnItemClick(StatefulComponent item, ProfileIconData avatar)
    {
        if (IsUnlocked(avatar)) Pick(avatar);
        else LockedFeedback.Play(item.GetButton(ButtonRole.Buy).Button, GetUnlockHint(avatar));
    }

    /// <summary>
    /// A required profile level is named in the hint, so a level of 10 is formatted into the text.
    /// Other conditions, and none at all, give the purchase text.
    /// </summary>
    private string GetUnlockHint(ProfileIconData avatar) => avatar.OpenCondition is AfterUserProfileLevel condition
        ? commonUiData.LocalizationManager.Format("avatar_locked_by_level", condition.UserProfileLevel)
        : commonUiData.LocalizationManager.GetLocalizedString("avatar_locked_by_purchase");

    /// <summary>
    /// If A is in use and B is picked, A keeps the in-use mark, B turns Ready and the button offers
    /// to use it. After SetIcon the second call moves the mark to B and the button to Claimed.
    /// </summary>
    private void Pick(ProfileIconData picked)
    {
        currentProfileIconData = picked;
        foreach (var (item, avatar) in iconsComponents)
        {
            item.GetObject(ObjectRole.Unknown).Object.SetActive(IsInUse(avatar));
            item.SetState(avatar == picked ? StateRole.Ready : IsUnlocked(avatar) ? StateRole.Active : StateRole.Locked);
        }
        view.SetImage(ImageRole.Icon, picked.Icon);
        Localize(buttonView, TextRole.ColumnHeader1, PLAYER_PROFILE_IN_USE);
        Localize(buttonView, TextRole.ColumnHeader2, PLAYER_PROFILE_USE);
        buttonView.SetState(IsInUse(picked) ? StateRole.Claimed : StateRole.Ready);
    }

    private void OnSelectButtonClick()
    {
        if (currentProfileIconData is not { } picked || IsInUse(picked)) return;
        profileManager.SetIcon(picked.IconId);
        // Comes after SetIcon because IsInUse compares with the icon the profile manager holds.
        Pick(picked);
    }

    /// <summary>
    /// Missing data or a missing entry for the avatar counts as no mark.
    /// </summary>
    private void UpdateNotification(StatefulComponent item, ProfileIconData avatar) =>
        item.GetObject(ObjectRole.Notification).Object.SetActive(
            profileManager.IconsShownData?.Icons.Find(entry => entry.IconId == avatar.IconId) is { NeedToShow: true });

    private bool IsUnlocked(ProfileIconData avatar) => profileManager.CanApplyIcon(avatar.IconId);

    private bool IsInUse(ProfileIconData avatar) => avatar.IconId == profileManager.Icon.IconId;
}
