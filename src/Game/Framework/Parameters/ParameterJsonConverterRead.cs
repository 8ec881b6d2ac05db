/*
 * Closes the strict read converter over IParameterJson and, unlike ParameterConverterRead, keeps
 * the inherited CanConvert.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Parameters;

public sealed class ParameterJsonConverterRead : JsonConverterReadStrict<IParameterJson>;
