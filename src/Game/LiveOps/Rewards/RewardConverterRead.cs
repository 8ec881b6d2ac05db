/*
 * Closes the strict read converter over IReward and adds no behaviour.
 */
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Rewards;

public sealed class RewardConverterRead : JsonConverterReadStrict<IReward>;
