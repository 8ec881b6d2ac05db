using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Users;

/// <summary>The player's saved record. Only <c>IUserService</c> changes it; everyone else gets a copy.</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class User()
{
    [JsonProperty] internal int tokenRandomIndex;
    [JsonProperty] internal List<UserCommander> userCommanders = [];
    [JsonProperty] internal List<string> selectedUserUnits = [];
    [JsonProperty] internal List<UserLootBoxKey> lootBoxKeys = [];
    [JsonProperty] internal List<UserTimeData> adTimeData = [];
    [JsonProperty] internal List<UserTimeData> freeTimeData = [];
    [JsonProperty] internal List<UserLootSequence> lootSequences = [];
    [JsonProperty] internal UserUnits allUserUnits = new();

    /// <summary>Makes a deep copy, except that the commander list is shared.</summary>
    public User(User user) : this()
    {
        tokenRandomIndex = user.tokenRandomIndex;
        userCommanders = user.userCommanders;
        selectedUserUnits = [.. user.selectedUserUnits];
        lootBoxKeys = [.. user.lootBoxKeys.Select(key => key with { })];
        adTimeData = [.. user.adTimeData];
        freeTimeData = [.. user.freeTimeData];
        lootSequences = [.. user.lootSequences];
        allUserUnits = new UserUnits { units = [.. user.allUserUnits.Units.Select(unit => unit with { })] };
        TutorialLevelIndex = user.TutorialLevelIndex;
        LevelIndex = user.LevelIndex;
        Coins = user.Coins;
        Diamonds = user.Diamonds;
        HasNoAds = user.HasNoAds;
        AccountLevelData = user.AccountLevelData;
        CurrentCommander = user.CurrentCommander;
        AvailableLevelChests = new UserAvailableLevelChests([.. user.AvailableLevelChests.LevelChests]);
        TakenGrowthFundRewards = new UserGrowthFundTakenRewards([.. user.TakenGrowthFundRewards.TakenRewards]);
    }

    /// <summary>The number of completed tutorial levels.</summary>
    [JsonProperty("tutorialLevelIndex"), JsonConverter(typeof(SavedCountConverter))]
    public int TutorialLevelIndex { get; set; }

    /// <summary>The number of completed main levels.</summary>
    [JsonProperty("levelIndex"), JsonConverter(typeof(SavedCountConverter))]
    public int LevelIndex { get; set; }

    [JsonProperty("coins")] public int Coins { get; set; }
    [JsonProperty("diamonds")] public int Diamonds { get; set; }
    [JsonProperty("accountLevelData", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public UserAccountLevelData AccountLevelData { get; set; } = new(1, 0);
    [JsonProperty("hasNoAds")] public bool HasNoAds { get; set; }
    [JsonProperty("currentCommander")] public string CurrentCommander { get; set; } = "test";

    [JsonProperty("availableLevelChests", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public UserAvailableLevelChests AvailableLevelChests { get; set; } = new([]);

    [JsonProperty("takenGrowthFundRewards", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public UserGrowthFundTakenRewards TakenGrowthFundRewards { get; set; } = new([]);

    /// <summary>The 1-based number of the level to play next, counting tutorial levels.</summary>
    public int CurrentLevelIndex => TutorialLevelIndex + LevelIndex + 1;

    public IReadOnlyList<UserCommander> UserCommanders => userCommanders;

    /// <summary>The ids of the squad, in slot order.</summary>
    public IReadOnlyList<string> SelectedUserUnits => selectedUserUnits;

    /// <summary>The records of the squad, in the order of the unit list.</summary>
    public UserUnit[] SelectedUserUnitsArray => [.. allUserUnits.Units.Where(unit => selectedUserUnits.Contains(unit.Id))];

    /// <summary>Includes units at level 0, which only collect tokens. Cached on first use.</summary>
    public IReadOnlyDictionary<string, UserUnit> AllUserUnits => field ??= allUserUnits.Units.ToDictionary(unit => unit.Id);

    /// <summary>The owned units. Cached on first use.</summary>
    public IReadOnlyDictionary<string, UserUnit> UserUnits =>
        field ??= AllUserUnits.Where(pair => pair.Value.Level > 0).ToDictionary();

    /// <summary>Key counts by loot box id. Cached on first use.</summary>
    public IReadOnlyDictionary<string, int> LootBoxKeys => field ??= lootBoxKeys.ToDictionary(key => key.Id, key => key.Count);

    public IReadOnlyDictionary<string, UserLootSequence> LootSequences => lootSequences.ToDictionary(sequence => sequence.Id);
    public IReadOnlyList<UserTimeData> AdTimeData => adTimeData;
    public IReadOnlyList<UserTimeData> FreeTimeData => freeTimeData;
}
