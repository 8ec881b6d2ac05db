/*
 * Binds the generic JSON converter base to ITutorialActionData and adds no behaviour.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

public sealed class TutorialActionDataConverter : JsonConverterReadStrict<ITutorialActionData>;
