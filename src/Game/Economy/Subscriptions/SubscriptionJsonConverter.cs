/*
 * Reads subscriptions from JSON, with all behaviour inherited from the strict converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Economy.Subscriptions;

public sealed class SubscriptionJsonConverter : JsonConverterReadStrict<ISubscription>;
