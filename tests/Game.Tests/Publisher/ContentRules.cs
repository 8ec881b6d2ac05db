/*
 * Describes as data what valid content looks like: which type a section or file is read into,
 * which values must name something that exists, and which must be distinct. A row of References
 * picks values by JSON path and pairs them with a Target, whose Exists decides about one value and
 * whose Name says what was expected. The targets are built from a few helpers that look into other
 * sections or into the assets of Host.Current, so a host must be running when they are asked.
 * FindError and PlacesWithoutPictureOf add the checks that need a reward object, since a path
 * can't express them.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Arena.Configs;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Catalog;
using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Shops;
using Skirmish.Offers.Vips;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Game.Tests.Publisher;

/// <summary>What the content must satisfy. A new section needs a line in <see cref="Sections"/> and one per reference.</summary>
internal static class ContentRules
{
    /// <summary>
    /// The type that each section is read into, strictly. Unlisted sections only have to be an object or array.
    /// </summary>
    public static readonly Dictionary<string, Type> Sections = new()
    {
        ["account_level_settings"] = typeof(AccountLevelSettings),
        ["activities_config"] = typeof(IActivity[]),
        ["adaptive_ai_config"] = typeof(AdaptiveAiConfig),
        ["arena"] = typeof(ArenaConfig),
        ["authentication"] = typeof(AuthenticationConfig),
        ["battle_pass"] = typeof(BattlePassesConfig),
        ["biome_config"] = typeof(BiomeConfig),
        ["cloud_save"] = typeof(CloudSaveRemoteConfig),
        ["combat_power_settings"] = typeof(CombatPowerSettings),
        ["core_config"] = typeof(CoreConfig),
        ["counterattack_settings"] = typeof(CounterattackSettings),
        ["daily_quests"] = typeof(QuestsConfig),
        ["dynamic_complexity"] = typeof(DynamicComplexitySettings),
        ["economic_settings"] = typeof(EconomicSettingsRemote),
        ["epic_chest"] = typeof(LootBox),
        ["front_line_supplies_configs"] = typeof(FrontLineSuppliesConfigs),
        ["game_profile_collection"] = typeof(GameProfileCollectionConfig),
        ["growth_funds"] = typeof(ActivitiesConfig<IActivity[]>),
        ["idle_incomes"] = typeof(IdleIncomes),
        ["in_apps"] = typeof(InAppData[]),
        ["level_chest_settings"] = typeof(LevelChestsConfig),
        ["levels"] = typeof(LevelsWrapper),
        ["main_screen"] = typeof(MainLayoutConfig),
        ["meta_config"] = typeof(MetaConfig),
        ["offers"] = typeof(ActivitiesConfig<IActivity[]>),
        ["profile_settings"] = typeof(ProfileSettings),
        ["profit_settings"] = typeof(ProfitSettings),
        ["progressive_offers"] = typeof(ActivitiesConfig<IActivity[]>),
        ["quality_settings"] = typeof(QualitySettingsConfig),
        ["race_event_config"] = typeof(RaceEventConfig),
        ["rare_chest"] = typeof(LootBox),
        ["relic_summon"] = typeof(RelicSummonConfig),
        ["shops_config"] = typeof(IShopConfig[]),
        ["show_offers"] = typeof(ActivitiesActivateConditions[]),
        ["store"] = typeof(Store),
        ["tutorial_settings"] = typeof(TutorialSettings),
        ["units"] = typeof(UnitsWrapper),
        ["units_upgrades"] = typeof(UnitsUpgradesWrapper),
        ["weekly_quests"] = typeof(QuestsConfig),
        ["vip"] = typeof(ActivitiesConfig<IActivity[]>),
    };

    /// <summary>The content files outside <c>config</c> that are read strictly as well.</summary>
    public static readonly Dictionary<string, Type> Files = new()
    {
        ["Abilities/Rocket.json"] = typeof(AbilityAsset),
        ["Settings/BuildingGlobalSettings.json"] = typeof(BuildingGlobalSettings),
        ["Settings/Commanders/Commanders.json"] = typeof(CommandersWrapper),
        ["Settings/EconomicSettings.json"] = typeof(EconomicSettings),
        ["Settings/PlayersSettings.json"] = typeof(PlayersSettings),
    };

    /// <summary>Every value at the JSON path must name a target. The section "*" stands for all sections.</summary>
    public static readonly (string Section, string Path, Target Target)[] References =
    [
        ("*", "$..[?(@.key == 'token')].id", Unit),
        ("*", "$..[?(@.key == 'key' || @.key == 'key_price')].id", Chest),
        ("*", "$..[?(@.key == 'in-app')].productId", Product),
        ("*", "$..[?(@.key == 'profile_icon')].id", Avatar),
        ("*", "$..profileIconId", Avatar),
        ("*", "$..inAppId", Product),
        ("*", "$..[?(@.key == 'after_level')].level", CompletedLevels),
        ("arena", "afterLevel", CompletedLevels),
        ("*", "$..packs[*].loot[*]", LootWithAmount),
        ("*", "$..[?(@.mainButtonPath)]", ActivityWithPopup),
        ("*", "$..loot[?(@.productType == 2)].id", UnitOrRarity),
        ("*", "$..loot[?(@.productType == 4)].id", Chest),
        ("adaptive_ai_config", "$..path", Asset),
        ("arena", "levels..name", LevelFile),
        ("arena", "shopId", Listed("shops_config", "[*].id")),
        ("arena", "$..path", Asset),
        ("autobattler", "eventShopId", Listed("shops_config", "[*].id")),
        ("autobattler", "idleIncomeId", Listed("idle_incomes", "values[*].id")),
        ("autobattler", "sequenceConfig.levels[*].units[*]", Unit),
        ("battle_pass", "activity_id_queue[*]", Listed("battle_pass", "battle_pass_configs[*].id")),
        ("battle_pass", "battle_pass_configs[*].id", Listed("activities_config", "[*].id")),
        ("battle_pass", "battle_pass_configs[*].id", Listed("main_screen", "rightColumnIds[*]")),
        ("battle_pass", "$..['buttonIcon','headerSpritePath','progressBackSpritePath','backIconSpritePath']", PassSprite),
        ("battle_pass", "$..['battlePassColumnIconsPaths','offerHeaderLineSpritePaths'][*]", PassSprite),
        ("battle_pass", "$..lastChanceColumnBackgroundSprite[*]", PassSprite),
        ("battle_pass", "$..battlePassRewards[*].id", Listed("profit_settings", "convertTable[*].productId")),
        ("daily_quests", "$..icon", QuestIcon),
        ("weekly_quests", "$..icon", QuestIcon),
        ("front_line_supplies_configs", "$..icon", QuestIcon),
        ("front_line_supplies_configs", "$..questIds[*]", Listed("front_line_supplies_configs", "$..questConfigsGrid[*][*].id")),
        ("in_apps", "[*].id", Listed("profit_settings", "prices[*].purchaseId")),
        ("levels", "$..['name', 'repeatedName']", LevelFile),
        ("meta_config", "startUnits[*].id", Unit),
        ("meta_config", "cantFindFirstTokens[*]", Unit),
        ("meta_config", "cardUpgradePackId", Listed("offers", "activities[*].offer.id")),
        ("offers", "activities[*].layoutPath", Asset),
        ("offers", "activities[*].mainButtonPath", Asset),
        ("offers", "activities[*].id", Listed("main_screen", "leftColumnIds[*]")),
        ("offers", "$..[?(@.key == 'priority_unit')].priority[*]", Unit),
        ("profile_settings", "profileIconSettings[*].iconId", Avatar),
        ("shops_config", "$..['viewPath', 'tabViewPath']", Asset),
        ("shops_config", "$..shopId", Listed("shops_config", "[*].id")),
        ("shops_config", "$..offersIdToNotify[*]", Listed("shops_config", "[*].offers[*].id")),
        ("race_event_config", "activityId", Listed("activities_config", "[*].id")),
        ("race_event_config", "commonViewConfig.*", RaceSprite),
        ("race_event_config", "$..['biomeSpritePath','chestSpritePath','chestOpenSpritePath','borderSpritePath']", RaceSprite),
        ("race_event_config", "$..['descriptionBackSpritePath','membersBackSpritePath']", RaceSprite),
        ("relic_summon", "activity_id_queue[*]", Listed("relic_summon", "activities[*].id")),
        ("store", "lootBoxes[*].id", Chest),
        ("store", "$..purchaseId", Product),
        ("units", "$..abilities[*].iconId", SpriteOf("AbilityIcons")),
        ("units", "units[*].id", Listed("profit_settings", "convertTable[*].productId")),
        ("units", "units[*].rareType", Listed("units_upgrades", "upgrades[*].rareType")),
        ("units", "units[*].rareType", Listed("account_level_settings", "experienceByRareType[*].rareType")),
    ];

    /// <summary>The values at each of these paths must be distinct.</summary>
    public static readonly (string Section, string Path)[] UniqueIds =
    [
        ("account_level_settings", "experienceByRareType[*].rareType"),
        ("activities_config", "[*].id"),
        ("battle_pass", "battle_pass_configs[*].id"),
        ("front_line_supplies_configs", "$..questConfigsGrid[*][*].id"),
        ("daily_quests", "progress[*].id"),
        ("weekly_quests", "progress[*].id"),
        ("in_apps", "[*].id"),
        ("level_chest_settings", "LevelChestConfigs[*].afterLevel"),
        ("offers", "activities[*].id"),
        ("profile_settings", "profileIconSettings[*].iconId"),
        ("profit_settings", "convertTable[*].productId"),
        ("profit_settings", "prices[*].purchaseId"),
        ("shops_config", "[*].id"),
        ("shops_config", "[*].offers[*].id"),
        ("race_event_config", "stageParameters[*].id"),
        ("progressive_offers", "$..offers[*].id"),
        ("relic_summon", "$..offers[*].id"),
        ("units", "units[*].id"),
        ("units_upgrades", "upgrades[*].rareType"),
    ];

    /// <summary>The same, but only within each list at the first path.</summary>
    public static readonly (string Section, string Lists, string Path)[] UniqueIdsPerList =
    [
        ("daily_quests", "quests[*]", "[*].id"),
        ("weekly_quests", "quests[*]", "[*].id"),
    ];

    /// <summary>Returns why the reward would grant nothing, or less than it should.</summary>
    public static string? FindError(IReward? reward) => reward switch
    {
        NoAdsReward or ProfileIconReward => null,
        IClientReward { Amount: <= 0 } => "has no amount",
        RandomRarityTokenReward tokens when !RarityNames.TryParse(tokens.RareType, out _) => $"has no rarity '{tokens.RareType}'",
        VipReward { Duration: <= 0 } => "has no duration",
        VipReward { Rewards.Count: > 0, Period: <= 0 } => "has no period",
        _ => null,
    };

    /// <summary>The lists of rewards and the reward cards that cannot show this reward.</summary>
    public static IEnumerable<string> PlacesWithoutPictureOf(IClientReward reward)
    {
        // These only appear on the screens of the quests and of the summon.
        if (reward is QuestPointsReward or SummonReward) yield break;
        // A list is reported by name when its data for the reward has no icon. Being an iterator,
        // the method does this work while the caller enumerates, so the host must still be current
        // then.
        foreach (var list in (string[])["RewardsViewData", "OfferRewardsViewData"])
            if (Host.Current.Assets.Get<RewardsViewData>(list).GetData(reward).Icon == null) yield return list;
        // One matching view is enough. The second constructor argument is null here, so IsApply
        // has to decide from the reward alone; a view that reads the other argument there would
        // break this check.
        if (!Host.Current.Assets.Get<RewardViews>("RewardViews").Views.Any(view => view.IsApply(new(reward, null!))))
            yield return "RewardViews";
    }

    /// <summary>
    /// The targets are properties and not static fields for a reason: static initializers run in
    /// textual order, so fields declared down here would still be null while References above is
    /// being filled. A property builds its target on request, and the content is read only when
    /// Exists is called.
    /// </summary>
    private static Target Unit => Listed("units", "units[*].id");
    /// <summary>
    /// Ids in in_apps are themselves the subject of a row in References, which demands a price in
    /// profit_settings. A new product therefore needs an entry in both sections.
    /// </summary>
    private static Target Product => Listed("in_apps", "[*].id");
    /// <summary>
    /// The value must be the complete asset key, because nothing is added to it. LevelFile, in
    /// contrast, adds the folder and the extension.
    /// </summary>
    private static Target Asset => new("asset", key => Host.Current.Assets.Contains(key));
    /// <summary>
    /// Values arrive as text, hence the comparison with "0". A condition on level 3 passes and one
    /// on level 0 fails. The name doubles as the explanation in the error, and a test looks for its
    /// words "0 means never".
    /// </summary>
    private static Target CompletedLevels => new("number of levels; 0 means never", number => number != "0");
    /// <summary>
    /// The path selects whole loot objects, so the value is JSON text and is parsed again. A
    /// missing amount becomes null, and null &gt; 0 is false, so {'id':'Rare','productType':2} is
    /// refused just like an amount of 0.
    /// </summary>
    private static Target LootWithAmount => new("loot with an amount", loot => (int?)JObject.Parse(loot)["amount"] > 0);
    /// <summary>
    /// Content gives the bare name: 'atlantis' is looked up as levels/atlantis.json.
    /// </summary>
    private static Target LevelFile => new("level file", name => Host.Current.Assets.Contains($"levels/{name}.json"));

    /// <summary>
    /// Receives the text of an object that has a mainButtonPath and asks for a layoutPath next to
    /// it. Only the presence of the member counts here; for the activities in offers, separate rows
    /// check that both paths lead to an asset.
    /// </summary>
    private static Target ActivityWithPopup =>
        new("activity with a layoutPath", activity => JObject.Parse(activity).ContainsKey("layoutPath"));

    /// <summary>
    /// Both chest sections hold a single chest with its id at the top level, so the path is just
    /// "id" and either match will do. A further chest section has to be added to this condition, or
    /// references to its id are reported.
    /// </summary>
    private static Target Chest =>
        new("chest", id => Listed("rare_chest", "id").Exists(id) || Listed("epic_chest", "id").Exists(id));

    /// <summary>
    /// Loot with productType 2 may name one unit or a whole rarity. The rarity is compared without
    /// regard to case, so "epic" and "Epic" count as the same name. 'Zeppelin' is neither unit nor
    /// rarity and is reported.
    /// </summary>
    private static Target UnitOrRarity =>
        new("unit or rarity", id => Unit.Exists(id) || Enum.GetNames<RareType>().Contains(id, StringComparer.OrdinalIgnoreCase));

    /// <summary>
    /// Looks the id up through the atlas indexer and takes null as "no such avatar". Rewards,
    /// profile settings and profileIconId members all share this target, so an icon has to be in
    /// the atlas before content may mention it.
    /// </summary>
    private static Target Avatar =>
        new("avatar", id => Host.Current.Assets.Get<SpriteAtlas>("UserIcons")[id] != null);

    /// <summary>
    /// One row applies this to commonViewConfig.*, that is to each direct member of that object. A
    /// new member there that is not a sprite name would be reported, unless the path is narrowed.
    /// </summary>
    private static Target RaceSprite => SpriteOf("RaceEventIconsAtlas");
    /// <summary>
    /// Serves single paths as well as lists of paths in battle_pass; the rows for lists end in [*],
    /// so that each element is checked on its own.
    /// </summary>
    private static Target PassSprite => SpriteOf("BpIconsAtlas");
    /// <summary>
    /// Daily quests, weekly quests and the front line supplies take their icons from this one
    /// atlas.
    /// </summary>
    private static Target QuestIcon => SpriteOf("QuestIcons");

    /// <summary>
    /// The atlas is fetched inside the lambda, at the time of the check, so building the table
    /// touches no assets. Its name goes into the target's name, so an error tells which atlas lacks
    /// the sprite.
    /// </summary>
    private static Target SpriteOf(string atlas) =>
        new($"sprite of {atlas}", id => Host.Current.Assets.Get<SpriteAtlas>(atlas).Contains(id));

    /// <summary>
    /// Accepts an id that is among the values at the path in the given section. For example,
    /// Listed("in_apps", "[*].id") accepts a productId if an element of the in_apps array has that
    /// id. Section and path form the name, so an error points to the list where the entry is
    /// missing. The path starts at the root of the section, which is why sections that are arrays
    /// begin with [*].
    /// </summary>
    private static Target Listed(string section, string path) =>
        new($"{section} {path}", id => ContentValidator.Values(section, path).Contains(id));

    /// <summary>
    /// Exists gets the selected value as text. For a path that ends at an object this is the
    /// object's JSON, which LootWithAmount and ActivityWithPopup parse again. Name should read well
    /// as the thing that was expected.
    /// </summary>
    public sealed record Target(string Name, Func<string, bool> Exists);
}
