using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Units;

public interface IAutoBattlerAbility : IJsonConvertable
{
    /// <summary>Returns a new ability scaled to the unit level.</summary>
    IAutoBattlerAbility Upgrade(int level);

    string IconId { get; }
}

public sealed class AutoBattlerAbilityConverter : JsonConverterReadStrict<IAutoBattlerAbility>;
