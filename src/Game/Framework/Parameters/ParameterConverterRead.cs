using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Parameters;

/// <summary>Deserializes members declared as <see cref="IParameter"/> into <see cref="IParameterJson"/> types.</summary>
public sealed class ParameterConverterRead : JsonConverterReadStrict<IParameterJson>
{
    public override bool CanConvert(Type objectType) => objectType == typeof(IParameter);
}
