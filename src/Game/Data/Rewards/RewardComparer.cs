/*
 * Gives rewards value equality, for instance in sets and dictionaries, where two separate
 * instances with equal contents count as one.
 */
namespace Skirmish.Data.Rewards;

/// <summary>Compares rewards by class, amount, id and product type.</summary>
public sealed class RewardComparer : IEqualityComparer<IClientReward>
{
    public bool Equals(IClientReward? x, IClientReward? y) => ReferenceEquals(x, y)
        || (x != null && y != null && x.GetType() == y.GetType() && (x.Amount, x.Id, x.Type) == (y.Amount, y.Id, y.Type));

    /// <summary>
    /// Leaves out the class, so rewards of different classes may share a hash; Equals then tells
    /// them apart.
    /// </summary>
    public int GetHashCode(IClientReward reward) => HashCode.Combine(reward.Amount, reward.Id, reward.Type);
}
