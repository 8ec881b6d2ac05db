/*
 * Pays prices in coins, diamonds, loot box keys and unit tokens from the player record. Each
 * subclass supplies the balance and a reward with a negated amount. The base class derives the
 * amount to check and to display from that same reward, so the check, the text and the charge
 * cannot disagree. ImmediatePriceProcessor.Purchase runs the check before the charge.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;

namespace Skirmish.Economy.Prices;

/// <summary>Charges a price from the player record by granting a negative reward.</summary>
public abstract class UserPriceProcessor<T>(IUserService userService) : ImmediatePriceProcessor<T> where T : IPrice
{
    /// <summary>
    /// A null balance makes the comparison false, whatever the price.
    /// </summary>
    public override bool CanPurchase(T price, string placement, params IParameter[] parameters) =>
        GetBalance(userService.Me(), price) >= GetAmount(price);

    public override string GetPriceAsString(T price, params IParameter[] parameters) =>
        GetAmount(price).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Does not check the balance and reports success unconditionally, so it must only run after
    /// CanPurchase has passed.
    /// </summary>
    protected override bool TryCharge(T price, string placement)
    {
        userService.AddReward(GetRewardAsPrice(price), placement);
        return true;
    }

    /// <summary>Null if the record has no entry for the currency; then even a price of 0 fails.</summary>
    protected abstract int? GetBalance(User user, T price);

    /// <summary>
    /// The amount must be the price negated; GetAmount turns it back for the check and the text.
    /// </summary>
    protected abstract IClientReward GetRewardAsPrice(T price);

    /// <summary>
    /// A price of 50 gives a reward of -50 and thus an amount of 50.
    /// </summary>
    private int GetAmount(T price) => -GetRewardAsPrice(price).Amount;
}

public sealed class CoinsPriceProcessor(IUserService userService) : UserPriceProcessor<CoinsPrice>(userService)
{
    protected override int? GetBalance(User user, CoinsPrice price) => user.Coins;

    protected override IClientReward GetRewardAsPrice(CoinsPrice price) => new CoinReward(-price.Value);

    protected override string GetFailureMessage(CoinsPrice price) => "Failed to reduce coins";
}

public sealed class DiamondsPriceProcessor(IUserService userService) : UserPriceProcessor<DiamondsPrice>(userService)
{
    protected override int? GetBalance(User user, DiamondsPrice price) => user.Diamonds;

    protected override IClientReward GetRewardAsPrice(DiamondsPrice price) => new DiamondReward(-price.Value);

    protected override string GetFailureMessage(DiamondsPrice price) => "Cant reduce diamonds from user";
}

public sealed class KeyPriceProcessor(IUserService userService) : UserPriceProcessor<KeyPrice>(userService)
{
    /// <summary>
    /// A key id without an entry gives null rather than 0.
    /// </summary>
    protected override int? GetBalance(User user, KeyPrice price) =>
        user.LootBoxKeys.TryGetValue(price.Id, out var count) ? count : null;

    protected override IClientReward GetRewardAsPrice(KeyPrice price) => new KeyReward(price.Id, -price.Amount);

    protected override string GetFailureMessage(KeyPrice price) => $"Failed to reduce keys count with id {price.Id}";
}

public sealed class TokenPriceProcessor(IUserService userService) : UserPriceProcessor<TokenPrice>(userService)
{
    /// <summary>
    /// Null if the player has no entry for the unit.
    /// </summary>
    protected override int? GetBalance(User user, TokenPrice price) => user.AllUserUnits.GetValueOrDefault(price.Id)?.Tokens;

    /// <summary>
    /// TokenReward takes the amount before the id, the reverse of KeyReward.
    /// </summary>
    protected override IClientReward GetRewardAsPrice(TokenPrice price) => new TokenReward(-price.Amount, price.Id);

    protected override string GetFailureMessage(TokenPrice price) => $"Failed to reduce tokens with id {price.Id}";
}
