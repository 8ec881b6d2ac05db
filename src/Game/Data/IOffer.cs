/*
 * Ties an id and a price to the rewards granted for it, as JSON-convertible data.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Data;

public interface IOffer : IJsonConvertable
{
    string Id { get; }
    IPrice Price { get; }

    /// <summary>In grant order.</summary>
    IReward[] Rewards { get; }
}
