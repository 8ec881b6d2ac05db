using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Parameters;

/// Fills what is declared as any parameter with a stored one.
public sealed class ParameterConverterRead : JsonConverterReadStrict<IParameterJson>
{
    public override bool CanConvert(Type objectType) => objectType == typeof(IParameter);
}
