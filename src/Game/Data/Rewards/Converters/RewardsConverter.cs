/*
 * Reads client rewards from JSON, with all behaviour inherited from the strict converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Rewards.Converters;

public sealed class RewardsConverter : JsonConverterReadStrict<IClientReward>;
