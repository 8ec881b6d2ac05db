/*
 * Gives the JSON attributes of action members one converter type for BaseAiAction.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Ai.Actions;

public sealed class AiActionConverter : JsonConverterReadStrict<BaseAiAction>;
