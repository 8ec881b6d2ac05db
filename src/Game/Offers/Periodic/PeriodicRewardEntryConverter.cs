/*
 * Closes the shared strict JSON reading converter over PeriodicRewardEntity, adding no behaviour.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.Periodic;

public sealed class PeriodicRewardEntryConverter : JsonConverterReadStrict<PeriodicRewardEntity>;
