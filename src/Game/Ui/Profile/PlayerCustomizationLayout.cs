using Skirmish.Data.Profiles;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Conditions;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Unit = System.Reactive.Unit;

namespace Skirmish.Ui.Profile;

/// <summary>Lists the avatars, unlocked ones first, previews the picked one and applies it to the profile.</summary>
public sealed class PlayerCustomizationLayout : BaseLayout, IInitializableLayout<Unit>
{
    public StatefulComponent view = null!, buttonView = null!;
    public ConditionViews openConditionViews = null!;

    private readonly List<(StatefulComponent Item, ProfileIconData Avatar)> iconsComponents = [];
    private ProfileIconData? currentProfileIconData;
    private IProfileManager profileManager = null!;
    private CommonUiData commonUiData = null!;

    public override bool IsIndividual => false;

    public void Initialize(Unit data, CommonUiData commonUiData)
    {
        (this.commonUiData, profileManager) = (commonUiData, commonUiData.Services.Get<IUserService>().ProfileManager);
        iconsComponents.Clear();
        view.GetContainer(ContainerRole.Container)
            .FillWithItems(StorageLocator.Get<IProfileIconsStorage>()!.GetAll().OrderByDescending(IsUnlocked), Render);
        Pick(profileManager.Icon);

        // After the fill, so that new avatars keep their marks during this visit.
        profileManager.SetIconsShown();
    }

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        buttonView.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => OnSelectButtonClick()).UntilDestroyed(this);
    }

    private void Render(StatefulComponent item, ProfileIconData avatar)
    {
        item.SetImage(ImageRole.Icon, avatar.Icon);
        item.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ =>
        {
            if (IsUnlocked(avatar)) Pick(avatar);
            else LockedFeedback.Play(item.GetButton(ButtonRole.Buy).Button, GetUnlockHint(avatar));
            UpdateNotification(item, avatar);
        }).UntilDestroyed(item);
        if (!IsUnlocked(avatar) && avatar.OpenCondition is { } condition)
            Host.Current.Log.RunGuarded(() => openConditionViews.CreateViews(
                [new ConditionViewData(condition, commonUiData)], item.GetObject(ObjectRole.Point).Object.Transform));
        UpdateNotification(item, avatar);
        iconsComponents.Add((item, avatar));
    }

    private string GetUnlockHint(ProfileIconData avatar) => avatar.OpenCondition is AfterUserProfileLevel condition
        ? commonUiData.LocalizationManager.Format("avatar_locked_by_level", condition.UserProfileLevel)
        : commonUiData.LocalizationManager.GetLocalizedString("avatar_locked_by_purchase");

    private void Pick(ProfileIconData picked)
    {
        currentProfileIconData = picked;
        foreach (var (item, avatar) in iconsComponents)
        {
            item.GetObject(ObjectRole.Unknown).Object.SetActive(IsInUse(avatar));
            item.SetState(avatar == picked ? StateRole.Ready : IsUnlocked(avatar) ? StateRole.Active : StateRole.Locked);
        }
        view.SetImage(ImageRole.Icon, picked.Icon);
        buttonView.SetState(IsInUse(picked) ? StateRole.Claimed : StateRole.Ready);
    }

    private void OnSelectButtonClick()
    {
        if (currentProfileIconData is not { } picked || IsInUse(picked)) return;
        profileManager.SetIcon(picked.IconId);
        Pick(picked);
    }

    private void UpdateNotification(StatefulComponent item, ProfileIconData avatar) =>
        item.GetObject(ObjectRole.Notification).Object.SetActive(
            profileManager.IconsShownData?.Icons.Find(entry => entry.IconId == avatar.IconId) is { NeedToShow: true });

    private bool IsUnlocked(ProfileIconData avatar) => profileManager.CanApplyIcon(avatar.IconId);

    private bool IsInUse(ProfileIconData avatar) => avatar.IconId == profileManager.Icon.IconId;
}
