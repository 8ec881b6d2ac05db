/*
 * Keeps the player's record in memory and writes it to the repository under one key. An operation
 * takes a copy from Me, edits it and hands it to Save, which makes it the current record; Change
 * wraps these steps. Rewards and payments go through AddReward, which applies the amount, saves,
 * reports to analytics and then notifies subscribers. Save replaces the whole record, so a copy
 * taken before another save must not be saved after it.
 */
using Skirmish.Data.Commanders;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Users;

/// <summary>Each operation changes a copy of the record and saves it, so copies held by callers never change.</summary>
public sealed partial class UserService(
    IProfileManager profileManager,
    IConfigDataService configDataService,
    IUnitsAnalytics unitsAnalytics,
    ICombatPowerCalculator combatPowerCalculator,
    IRepositoryService repositoryService,
    ICurrencyAnalytics currencyAnalytics,
    IDataContentService contentService) : IUserService
{
    private const string UserKey = "user";

    private readonly IRepositoryService repository = repositoryService.Inner("user_data").Build();
    private readonly IsolatedSubject<IClientReward> getReward = new();
    /// <summary>
    /// Null until the first save or profile notification; until then each call of Me loads the
    /// record from the repository.
    /// </summary>
    private User? currentUser;

    public IProfileManager ProfileManager => profileManager;

    public User Me() => currentUser == null ? LoadUserFromJson() : new User(currentUser);

    public IDisposable Subscribe(IObserver<IClientReward> observer) => getReward.Subscribe(observer);

    public bool CanReceive(IClientReward reward) => true;

    public void Receive(IClientReward reward, string placement) => AddReward(reward, placement);

    public void AddReward(IClientReward reward, string placement)
    {
        var user = Me();
        // An unhandled reward type throws here, before anything is saved or published.
        var balanceBefore = Apply(reward, user);
        Save(user);
        currencyAnalytics.TrackCurrency(
            new EventRewardWrapper(balanceBefore, placement, reward, reward is TokenReward ? reward.Id : ""));
        // Published after the save, so a subscriber that calls Me sees the new balance.
        getReward.Publish(reward);
    }

    public async Task<bool> UseAbility(CommanderAbility ability)
    {
        // Awaited before the copy is taken, so that a change made during the wait is not
        // overwritten.
        var commanders = await contentService.GetCommanders();
        var user = Me();
        var id = user.CurrentCommander;
        if (string.IsNullOrWhiteSpace(id) || commanders.All(commander => commander.Id != id)) return false;

        var abilities = FindOrAdd(user.userCommanders, entry => entry.Id == id, new(id)).userCommanderAbilities;
        var charges = FindOrAdd(abilities, entry => entry.Name == ability.Name, new(ability.Name, 0));
        var hasCharge = charges.Count > 0;
        if (hasCharge) charges.Count--;
        // Saved before the payment, because AddReward starts from the current record; saving this
        // copy afterwards would bring back the spent coins. New entries for the commander and the
        // ability are kept even if the player cannot pay.
        Save(user);
        if (hasCharge) return true;
        if (user.Coins < ability.Price) return false;
        AddReward(new CoinReward(-ability.Price), Constants.EconomicPlacements.ABILITY_SPEND);
        return true;
    }

    /// <summary>
    /// Free and ad-gated items have separate lists, so the same id can have a time in each.
    /// </summary>
    public void UpdateUserTimeData(UserTimeData userTimeData, bool isFree) => Change(user =>
        ReplaceOrAdd(isFree ? user.freeTimeData : user.adTimeData, entry => entry.Id == userTimeData.Id, userTimeData));

    public void UpdateLootData(UserLootSequence lootSequence) =>
        Change(user => ReplaceOrAdd(user.lootSequences, entry => entry.Id == lootSequence.Id, lootSequence));

    /// <summary>Returns the balance before the change.</summary>
    private int Apply(IClientReward reward, User user)
    {
        var before = 0;
        switch (reward)
        {
            case CoinReward coins:
                before = user.Coins;
                // Added as long, so the amount and the bonus cannot overflow an int together.
                user.Coins = AddCurrency(user.Coins, (long)coins.Amount + coins.BonusAmount);
                break;
            case DiamondReward:
                before = user.Diamonds;
                user.Diamonds = AddCurrency(user.Diamonds, reward.Amount);
                break;
            case TokenReward:
                // Tokens for a unit without a record create one at level 0, where it collects
                // tokens until it is unlocked.
                var unit = FindOrAdd(user.allUserUnits.units, entry => entry.Id == reward.Id, new(reward.Id, 0));
                before = unit.Tokens;
                unit.Tokens = int.CreateSaturating((long)unit.Tokens + reward.Amount);
                break;
            case KeyReward:
                var keys = FindOrAdd(user.lootBoxKeys, entry => entry.Id == reward.Id, new() { Id = reward.Id });
                before = keys.Count;
                keys.Count = int.CreateSaturating((long)keys.Count + reward.Amount);
                break;
            case NoAdsReward:
                user.HasNoAds = true;
                break;
            case AccountLevelExpReward:
                before = user.AccountLevelData.Experience;
                // The profile manager returns the new level and experience together; the balance
                // reported is the earlier experience, without the level.
                user.AccountLevelData = profileManager.AddExperience(reward.Amount, user.AccountLevelData);
                break;
            default:
                throw new InvalidDataException($"Unhandled reward: {reward}");
        }
        return before;
    }

    /// <summary>
    /// The sum is a long and is clamped before the cast: 30 with a payment of 50 gives 0, and
    /// int.MaxValue plus 100 stays int.MaxValue.
    /// </summary>
    private static int AddCurrency(int balance, long amount) => (int)Math.Clamp(balance + amount, 0, int.MaxValue);

    /// <summary>
    /// Returns the object that is in the list, so the caller's edits to it become part of the
    /// record.
    /// </summary>
    private static T FindOrAdd<T>(List<T> entries, Predicate<T> match, T newEntry)
    {
        if (entries.Find(match) is { } entry) return entry;
        entries.Add(newEntry);
        return newEntry;
    }

    /// <summary>
    /// A replacement keeps its position, which preserves the slot order of the squad. Only the
    /// first match is replaced.
    /// </summary>
    private static void ReplaceOrAdd<T>(List<T> entries, Predicate<T> match, T newEntry)
    {
        var index = entries.FindIndex(match);
        if (index < 0) entries.Add(newEntry);
        else entries[index] = newEntry;
    }

    /// <summary>
    /// If the action throws, the save is skipped and the edited copy is dropped.
    /// </summary>
    private void Change(Action<User> change)
    {
        var user = Me();
        change(user);
        Save(user);
    }

    /// <summary>
    /// Takes over the object as the current record, so the caller must not edit it afterwards.
    /// </summary>
    private void Save(User user)
    {
        currentUser = user;
        repository.Save(UserKey, user);
    }

    /// <summary>
    /// Without a stored record, the player starts with the defaults of User.
    /// </summary>
    private User LoadUserFromJson() => repository.Load<User>(UserKey) ?? new User();
}
