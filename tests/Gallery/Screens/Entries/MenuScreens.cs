/*
 * Lists the main menu, settings and rate-us screens, and holds the helpers other entry classes use
 * to open the main menu. OpenMenu loads a level, replaces the level info in CommonUiData and then
 * opens MainLayout with the caller's data or with data from CreateData. SetLinks writes the static
 * GameSettings.Current, so it has to run before the settings or rate-us layout opens.
 */
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Framework.Pools;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Gallery.Screens.Entries;

internal static class MenuScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Menu/Main", game => OpenMenu(game, level: 12)),
        new("Menu/BossAndChest", game =>
        {
            // The chest is for level 110 and the menu opens at 112, so it belongs to a level
            // already passed. It is added first so the menu opens with it in the user data.
            AddChest(game, 110);
            OpenMenu(game, level: 112, hasBoss: true);
        }),
        new("Menu/Settings", game => game.OpenSettings()),
        new("Menu/Controls", game =>
        {
            game.OpenSettings();
            game.Ui.GetCreatedLayout<SettingsLayout>()!.controlsButton.Click();
        }),
        new("Menu/SettingsWithLinks", game =>
        {
            SetLinks();
            game.OpenSettings();
        }),
        new("Menu/SettingsInBattle", game =>
        {
            SetLinks();
            // Opened first so the settings come up over an IBattleLayout.
            game.Open<EmptyHud>();
            game.OpenSettings();
        }),
        new("Menu/RateUs", game => OpenRateUs(game).stars[3].Button.Click()) { Seconds = 2 },
        new("Menu/Feedback", game =>
        {
            var popup = OpenRateUs(game);
            // Indexes start at 0, so this picks the second star, where the RateUs entry picks the
            // fourth.
            popup.stars[1].Button.Click();
            popup.rateButton.Click();
        }),
    ];

    [Template("Layouts/EmptyHud")]
    private static void Hud(EmptyHud screen)
    {
        screen.HasSettingButton = true;
        screen.Has(screen.LeaveButton);
    }

    /// <summary>
    /// Looks the dependencies up in the game and leaves a null config to the other overload, which
    /// replaces it with a new MainLayoutConfig.
    /// </summary>
    public static MainLayoutData CreateData(PreparedGame game, MainLayoutConfig? config = null) => CreateData(
        game.Get<IServicesContainer>(), game.Get<ArenaRewardsShowUpController>(), game.Get<MetaTutorialController>(), config);

    public static MainLayoutData CreateData(
        IServicesContainer services, ArenaRewardsShowUpController arenaRewards, MetaTutorialController tutorials,
        MainLayoutConfig? config = null) => new(
        services.Get<IArenaFacade>(), arenaRewards, services.Get<IQuestsService>(), services.Get<IBattlePassService>(),
        config ?? new(), services.Get<IRaceEventNotificationHandler>(), tutorials, services.Get<IAutoBattlerService>(),
        services.Get<INotificationsService>(), () => { }, services.Get<ILayoutRestrictionsManager>());

    /// <summary>
    /// The level only sets the number in the level info. The user's own level stays as it is, so
    /// callers that depend on it must call SetLevel first.
    /// </summary>
    public static MainLayout OpenMenu(PreparedGame game, int level, bool hasBoss = false, MainLayoutData? data = null)
    {
        // The battle under the menu has not started yet.
        game.Host.Run(() => SingleLevel.Load("bonus_turtle", null, game.Get<IObjectPoolsService>()));
        // The content lookup does not use level, so the entries for 12 and 112 ask for the same
        // content.
        var levelData = new LevelInfoData(Db.Instance.Content.GetCurrentLevel(0, false)!, level, false) { HasBoss = hasBoss };
        // Must come before the open, because it swaps in a changed copy of CommonUiData.
        game.Ui.CommonUiData = game.Ui.CommonUiData with { LevelInfo = new CustomLevelInformation(levelData) };
        return game.Open<MainLayout, MainLayoutData>(data ?? CreateData(game));
    }

    public static void AddChest(PreparedGame game, int level)
    {
        game.Get<IUserService>().AddUserLevelChest(new UserLevelChest(level));
        Db.Instance.SyncUser();
    }

    /// <summary>
    /// Publishes the message that brings up the layout, then waits before looking it up. The !
    /// checks nothing: a missing layout would only fail at the caller's first use.
    /// </summary>
    public static CustomRateUsLayout OpenRateUs(PreparedGame game)
    {
        SetLinks();
        game.Host.Broker.Publish(new ShowCustomRateUsData());
        game.Wait(0.5);
        return game.Ui.GetCreatedLayout<CustomRateUsLayout>()!;
    }

    /// <summary>
    /// The change stays in the static settings until something else writes Current.
    /// </summary>
    private static void SetLinks() => GameSettings.Current = GameSettings.Current with
    {
        SupportUrl = "https://example.com/support",
        PrivacyPolicyUrl = "https://example.com/privacy",
        TrackEvents = true,
    };

    private sealed class EmptyHud : BaseLayout, IBattleLayout
    {
        public Button LeaveButton { get; } = new();
    }
}
